import type { TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { ContractBillRecord } from '@/trading/contracts/records'

export type BillType = ContractBillRecord['type']

/** What has changed the balance of the contract account, by the key of its name. */
export const billNames: Record<BillType, TextKey> = {
  1: 'ct.ctNew.funding',
  2: 'ct.ctNew.openingFee',
  3: 'ct.ctNew.closingFee',
  4: 'ct.ctNew.income',
  5: 'ct.ctNew.transferIn',
  6: 'service.transferOut',
  7: 'ct.ctNew.adlReduce',
  8: 'ct.ctNew.liquidation',
}

/** With its sign: what came in and what went out. */
export const signedText = (size: Figure): string => `${dec.isPositive(size) ? '+' : ''}${amountText(size)} USDT`

/** Transfers lead to another account; everything else belongs to a contract. */
export const targetKey = (type: BillType): TextKey | undefined =>
  type === 5 ? 'bDetails.CONTRACT' : type === 6 ? 'bDetails.FUNDS' : undefined
