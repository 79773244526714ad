import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { worthOf } from './amounts'
import type { ContractPosition } from './records'

type Opened = Pick<ContractPosition, 'side' | 'avgPrice' | 'multiplier' | 'volume'>

/** What a position has gained or lost at a price, before fees: all of it, or so many of its contracts. */
export function profitOf(position: Opened, price: Figure, contracts = position.volume): string | undefined {
  const { side, avgPrice, multiplier } = position
  const way = side === 'BUY' ? dec.sub(price, avgPrice) : dec.sub(avgPrice, price)
  return worthOf(contracts, multiplier, way)
}

/** The same in percent of the margin. */
export const returnOf = (profit: Figure, margin: Figure): string | undefined => dec.mul(dec.div(profit, margin), 100)

/** With its sign: +84.20, or -0.0012 where cents would say nothing. */
export function profitText(profit: Figure): string {
  const size = dec.max(profit, dec.sub(0, profit))
  const text = dec.isAtLeast(size, 1) ? fixedText(size) : amountText(size, dec.isAtLeast(size, '0.001') ? 4 : 8)
  if (text === '--' || text === '0') return text
  return (dec.isPositive(profit) ? '+' : '-') + text
}

/** What a position loses that was opened with trial funds is not the user's loss. */
export const isCovered = ({ trailCouponInfo }: ContractPosition, profit: Figure): boolean =>
  Boolean(trailCouponInfo) && dec.compare(profit, 0) === -1

/** What of it is the user's. */
export const ownProfit = (position: ContractPosition, profit: Figure): Figure =>
  isCovered(position, profit) ? '0' : profit
