import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import type { StockOrder } from './records'

export interface StockFee {
  name: TextKey
  amount: Figure
}

const usFees = {
  commissionAmount: 'ct.commission',
  platformFeeAmount: 'ct.platformUsageFee',
  settlementFeeAmount: 'ct.clearingFeeUS',
  finraFeeAmount: 'ct.tradingActivityFeeFINRA',
  auditFeeAmount: 'ct.auditTrailFeeFINRA',
} as const
const hkFees = {
  commissionAmount: 'ct.commission',
  platformFeeAmount: 'ct.platformUsageFee',
  settlementFeeAmount: 'ct.clearingFeeHK',
  stampDutyAmount: 'ct.stampDutyHK',
  exchangeFeeAmount: 'ct.transactionFeeHK',
  sfcFeeAmount: 'ct.sfcLevyHK',
  frcFeeAmount: 'ct.frcLevyHK',
} as const

/** What an order cost, part by part, by the rules of its market. */
export function orderFees({ market, orderType, stockFeeInfo }: StockOrder): StockFee[] {
  const { usFee, hkFee } = stockFeeInfo ?? {}
  const [names, amounts]: [Record<string, TextKey>, object] =
    market === 'HK' ? [hkFees, hkFee ?? {}] : [usFees, usFee ?? {}]
  const given = new Map<string, Figure>(Object.entries(amounts))
  return Object.entries(names)
    .filter(([field]) => field !== 'finraFeeAmount' || orderType === 'SELL' || dec.isPositive(given.get(field)))
    .map(([field, name]) => ({ name, amount: given.get(field) }))
}

/** Unknown when none of the order's fees is told. */
export function feeTotal(order: StockOrder): string | undefined {
  const told = orderFees(order).flatMap(({ amount }) => dec.plain(amount) ?? [])
  return told.length ? dec.sum(told) : undefined
}
