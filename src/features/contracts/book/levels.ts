import { dec, type Figure } from '@/lib/decimal'
import type { ContractUnit } from '@/trading/contracts/amounts'
import { worthOf } from '@/trading/contracts/amounts'
import { decimalsOf } from '@/trading/contracts/order-amounts'
import { shortText } from '@/lib/amounts'
import type { DepthBook, DepthRow } from '@/market/contracts/records'

/** How many prices are merged into one row of the book, from the finest step on: 2 decimals give 0.01, 0.1 and 1. */
export const priceSteps = (decimals: number): string[] =>
  [0, 1, 2].flatMap(step => dec.plain(`1e${step - decimals}`) ?? [])

const byPrice = (rows: DepthRow[] = [], direction: 1 | -1) =>
  rows.toSorted((one, other) => (Number(one.price) - Number(other.price)) * direction)

/** The offers nearest to the market, the best first, and nothing in the places that stay empty. */
export function bestOffers(book: DepthBook, side: 'buy' | 'sell', count: number): (DepthRow | undefined)[] {
  const best = byPrice(book[side], side === 'buy' ? -1 : 1).slice(0, count)
  return Array.from({ length: count }, (_, place) => best[place])
}

/** The largest amount among rows, against which their bars are drawn. */
export const largestOf = (rows: (DepthRow | undefined)[]): number =>
  Math.max(0, ...rows.map(row => Number(row?.amount) || 0))

const total = (rows: (DepthRow | undefined)[]) => rows.reduce((sum, row) => sum + (Number(row?.amount) || 0), 0)

/** How much of what is offered nearest to the market is wanted by buyers, in percent; unknown without any offer. */
export function buyerShare(book: DepthBook, count: number): string | undefined {
  const [buy, sell] = [total(bestOffers(book, 'buy', count)), total(bestOffers(book, 'sell', count))]
  return dec.round(dec.div(100 * buy, buy + sell), 2)
}

/** An amount of the book in the unit in which the user reads quantities. Without a multiplier only contracts are known. */
export function offerText({ price, amount }: DepthRow, unit: ContractUnit, multiplier: Figure): string {
  if (unit === 'CONTRACT') return shortText(amount, 0)
  if (unit === 'BASE') return shortText(dec.mul(amount, multiplier), decimalsOf(multiplier))
  return shortText(worthOf(amount, multiplier, price), 2)
}
