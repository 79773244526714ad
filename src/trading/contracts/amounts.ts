import type { TextKey } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { Side } from '@/market/contracts/records'
import type { ContractOrder } from './records'

/** In what a user reads quantities: the money they are worth, coins, or contracts. */
export type ContractUnit = 'QUOTE' | 'BASE' | 'CONTRACT'

/** The key of what an order does to a position. */
export function directionKey(kind: string | undefined, side: Side): TextKey {
  if (kind === 'OPEN') return side === 'BUY' ? 'ct.ctNew.openLong' : 'ct.ctNew.openShort'
  return side === 'BUY' ? 'nt.closeShort' : 'nt.closeLong'
}

/** What so many contracts are worth at a price. */
export const worthOf = (contracts: Figure, multiplier: Figure, price: Figure): string | undefined =>
  dec.mul(dec.mul(contracts, multiplier), price)

export interface ContractSize {
  contracts: Figure
  multiplier: Figure
  price: Figure
}

/** A quantity in the chosen unit, without the unit's name. */
export function sizeIn(unit: ContractUnit, { contracts, multiplier, price }: ContractSize): string {
  if (unit === 'CONTRACT') return amountText(contracts, 0)
  if (unit === 'BASE') return amountText(dec.mul(contracts, multiplier))
  return fixedText(worthOf(contracts, multiplier, price))
}

/** What is filled of a market order that opens. Some platforms count its `dealVolume` in contracts, beside a volume in money. */
export const filledMoney = ({ volume, tradePercent, dealMoney }: ContractOrder): Figure =>
  dec.mul(volume, tradePercent) ?? dealMoney

/** How much of an order was wanted, and how much of that is filled. */
export function orderSizes(order: ContractOrder, unit: ContractUnit): { wanted: string; filled: string } {
  const { type, kind, volume, multiplier } = order
  const price = type === 1 ? order.price : dec.isPositive(order.avgPrice) ? order.avgPrice : order.curPrice
  // A market order that opens is told in money.
  const isMoney = type === 2 && kind === 'OPEN'
  const write = (figure: Figure) => {
    if (isMoney && unit === 'QUOTE') return fixedText(figure)
    const contracts = isMoney ? dec.round(dec.div(figure, dec.mul(price, multiplier)), 0) : figure
    return sizeIn(unit, { contracts, multiplier, price })
  }
  return { wanted: write(volume), filled: write((isMoney ? filledMoney(order) : order.dealVolume) || 0) }
}
