import Big from 'big.js'
import type { StockMarket } from '../../src/lib/market-calendar.ts'
import type { Side } from '../../src/market/contracts/records.ts'
import type { HkStockFee, UsStockFee } from '../../src/market/stocks/records.ts'

type Fee = Exclude<keyof UsStockFee | keyof HkStockFee, undefined>

/** What an order has been charged, in the currency of its market. */
export type Fees = Partial<Record<Fee, Big>>

interface Rule {
  fee: Fee
  perShare?: string
  /** A fraction of the traded amount. */
  rate?: string
  least?: string
  most?: string
  onlySales?: boolean
}

const rules: Record<StockMarket, Rule[]> = {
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

const platformFees = new Set<string>(['commissionAmount', 'platformFeeAmount'])

/** The fees of an order that traded so many shares for so much money, each in whole cents. */
export function feesOf(market: StockMarket, side: Side, shares: Big, amount: Big): Fees {
  const fees: Fees = {}
  for (const { fee, perShare, rate, least = 0, most, onlySales } of rules[market]) {
    if (shares.eq(0) || (onlySales && side !== 'SELL')) continue
    const due = perShare ? shares.times(perShare) : amount.times(rate ?? 0)
    const atLeast = due.lt(least) ? new Big(least) : due
    fees[fee] = (most && atLeast.gt(most) ? new Big(most) : atLeast).round(2, Big.roundHalfUp)
  }
  return fees
}

/** All of them together, or only what the platform or the market takes. */
export function totalOf(fees: Fees, taker?: 'platform' | 'market'): Big {
  return Object.entries(fees)
    .filter(([fee]) => !taker || platformFees.has(fee) === (taker === 'platform'))
    .reduce((sum, [, amount]) => sum.plus(amount), new Big(0))
}
