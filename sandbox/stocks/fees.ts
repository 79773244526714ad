import Big from 'big.js'
import type { StockMarket } from '../../src/lib/market-calendar.ts'
import type { Side } from '../../src/market/contracts/records.ts'
import { feeRules, isPlatformFee, type StockFee } from '../../src/trading/stocks/fee-rules.ts'

/** What an order has been charged, in the currency of its market. */
export type Fees = Partial<Record<StockFee, Big>>

/** The fees of an order that traded so many shares for so much money, each in whole cents. */
export function feesOf(market: StockMarket, side: Side, shares: Big, amount: Big): Fees {
  const fees: Fees = {}
  for (const { fee, perShare, rate, least = 0, most, onlySales } of feeRules[market]) {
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
    .filter(([fee]) => !taker || isPlatformFee(fee) === (taker === 'platform'))
    .reduce((sum, [, amount]) => sum.plus(amount), new Big(0))
}
