import Big from 'big.js'
import type { StockMarket } from '../../src/lib/market-calendar.ts'
import type { Side } from '../../src/market/contracts/records.ts'
import { feesOf as reckonFees, isPlatformFee, type StockFee } from '../../src/trading/stocks/fee-rules.ts'

/** What an order has been charged, in the currency of its market. */
export type Fees = Partial<Record<StockFee, Big>>

/** The fees of an order that traded so many shares for so much money. Nothing traded costs nothing. */
export function feesOf(market: StockMarket, side: Side, shares: Big, amount: Big): Fees {
  if (shares.eq(0)) return {}
  const due = reckonFees(market, side, shares.toFixed(), amount.toFixed())
  return Object.fromEntries(due.map(([fee, cents]) => [fee, new Big(cents ?? 0)]))
}

/** All of them together, or only what the platform or the market takes. */
export function totalOf(fees: Fees, taker?: 'platform' | 'market'): Big {
  return Object.entries(fees)
    .filter(([fee]) => !taker || isPlatformFee(fee) === (taker === 'platform'))
    .reduce((sum, [, amount]) => sum.plus(amount), new Big(0))
}

/** Fees of which no more is charged than there is to take them from. */
export function upTo(most: Big, fees: Fees): Fees {
  let left = most
  return Object.fromEntries(
    Object.entries(fees).map(([fee, due]) => {
      const charged = due.gt(left) ? left : due
      left = left.minus(charged)
      return [fee, charged]
    }),
  )
}
