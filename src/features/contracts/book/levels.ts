import { shortText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { DepthBook, DepthRow } from '@/market/contracts/records'
import type { Level, Levels } from '@/trading/book/offers'
import { type ContractUnit, worthOf } from '@/trading/contracts/amounts'
import { decimalsOf } from '@/trading/contracts/order-amounts'

/** How many prices are merged into one row of the book, from the finest step on: 2 decimals give 0.01, 0.1 and 1. */
export const priceSteps = (decimals: number): string[] =>
  [0, 1, 2].flatMap(step => dec.plain(`1e${step - decimals}`) ?? [])

const byPrice = (rows: DepthRow[] = [], direction: 1 | -1) =>
  rows.toSorted((one, other) => (Number(one.price) - Number(other.price)) * direction)

/** The feed tells them in any order. */
export const levelsOf = ({ buy, sell }: DepthBook): Levels => ({ buy: byPrice(buy, -1), sell: byPrice(sell, 1) })

/** An amount of the book in the unit in which the user reads quantities. Without a multiplier only contracts are known. */
export function offerText({ price, amount }: Level, unit: ContractUnit, multiplier: Figure): string {
  if (unit === 'CONTRACT') return shortText(amount, 0)
  if (unit === 'BASE') return shortText(dec.mul(amount, multiplier), decimalsOf(multiplier))
  return shortText(worthOf(amount, multiplier, price), 2)
}
