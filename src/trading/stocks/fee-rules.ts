import { dec, type Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import type { Side } from '@/market/contracts/records'
import type { HkStockFee, UsStockFee } from './records'

export type StockFee = keyof UsStockFee | keyof HkStockFee

/** What a trade is charged, in the currency of its market. The least and the most are those of a whole order. */
export interface FeeRule {
  fee: StockFee
  perShare?: string
  /** A fraction of the traded amount. */
  rate?: string
  least?: string
  most?: string
  onlySales?: boolean
}

/** The page about fees explains these, the order form reckons with them, and the sandbox charges them. */
export const feeRules: Record<StockMarket, FeeRule[]> = {
  US: [
    { fee: 'commissionAmount', perShare: '0.0049', least: '0.99' },
    { fee: 'platformFeeAmount', perShare: '0.005', least: '1' },
    { fee: 'settlementFeeAmount', perShare: '0.003' },
    { fee: 'finraFeeAmount', perShare: '0.000166', least: '0.01', most: '8.30', onlySales: true },
    { fee: 'auditFeeAmount', perShare: '0.000035' },
  ],
  HK: [
    { fee: 'commissionAmount', rate: '0.0003', least: '9' },
    { fee: 'platformFeeAmount', rate: '0.0003', least: '15' },
    { fee: 'settlementFeeAmount', rate: '0.000042', least: '2', most: '100' },
    { fee: 'stampDutyAmount', rate: '0.001', least: '1' },
    { fee: 'exchangeFeeAmount', rate: '0.0000565', least: '0.01' },
    { fee: 'sfcFeeAmount', rate: '0.000027', least: '0.01' },
    { fee: 'frcFeeAmount', rate: '0.0000015' },
  ],
}

const platformFees: readonly StockFee[] = ['commissionAmount', 'platformFeeAmount']

/** The platform keeps it; the others go to the market and its authorities. */
export const isPlatformFee = (fee: string): boolean => platformFees.some(own => own === fee)

/** The fees of an order that trades so many shares for so much money, each in whole cents. */
export function feesOf(
  market: StockMarket,
  side: Side,
  shares: Figure,
  amount: Figure,
): [StockFee, string | undefined][] {
  const rules = feeRules[market].filter(({ onlySales }) => !onlySales || side === 'SELL')
  return rules.map(({ fee, perShare, rate, least = 0, most }) => {
    const due = dec.max(perShare ? dec.mul(shares, perShare) : dec.mul(amount, rate), least)
    return [fee, dec.round(most ? dec.min(due, most) : due, 2)]
  })
}
