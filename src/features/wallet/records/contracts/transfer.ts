import { dec } from '@/lib/decimal'
import type { ContractTransactionRecord } from '@/trading/contracts/records'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The transfer whose details are shown: the platform tells them only in its list. */
    contractTransfer: ContractTransactionRecord
  }
}

/** Whether the money went into the contract account. */
export const comesIn = ({ amount }: Pick<ContractTransactionRecord, 'amount'>): boolean => dec.isPositive(amount)
