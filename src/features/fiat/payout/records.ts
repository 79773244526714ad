import type { BankAccount } from '@/money/bank/records'
import type { PayeeRecord } from '../records'

/** Where money goes, and from which side: the user's own accounts, or the balance that the bank keeps among many. */
export interface PayoutTarget {
  payee: PayeeRecord
  isFromBalance: boolean
  /** The account on whose page the user began. */
  accountId?: string
}

export interface PayoutDraft extends PayoutTarget {
  account: BankAccount
  amount: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    payoutTarget: PayoutTarget
    /** Taken once, to be confirmed and sent. */
    payoutDraft: PayoutDraft
    sentPayout: { payee: string; bank: string; amount: string; fee: string }
  }
}
