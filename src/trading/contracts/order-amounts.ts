import { dec, type Figure } from '@/lib/decimal'
import { type ContractUnit, worthOf } from './amounts'
import type { ContractRules } from '@/market/contracts/records'

/** What decides how large an order for a contract can be. One unknown figure makes all that follows unknown. */
export interface Sizing {
  rules: Pick<ContractRules, 'multiplier' | 'minPiece' | 'maxPiece' | 'pricePrecision'>
  unit: ContractUnit
  /** The limit, or the last price for a market order. */
  price: Figure
  /** What can be spent, in the contract's currency. */
  balance: Figure
  leverage: number
  /** Trial funds that the order carries; they pay for it beside the balance. */
  trial?: Figure
}

type Amounts = Pick<Sizing, 'unit' | 'rules' | 'price'>

export const decimalsOf = (figure: Figure): number => dec.plain(figure)?.split('.')[1]?.length ?? 0

/** So many contracts the user can open. Balance and trial funds are each good for whole ones. */
export function capacityOf({ rules, price, balance, leverage, trial }: Sizing): string | undefined {
  const one = worthOf(1, rules.multiplier, price)
  const good = (money: Figure) => dec.cut(dec.div(dec.mul(dec.max(money, 0), leverage), one), 0)
  return dec.isPositive(one) ? dec.add(good(balance), trial ? good(trial) : 0) : undefined
}

const isBelow = (figure: Figure, limit: number) => dec.compare(figure, limit) === -1
/** Sums of money are told in cents, small ones more finely. */
const decimalsOfMoney = (figure: Figure) => (isBelow(figure, 0.001) ? 8 : isBelow(figure, 1) ? 4 : 2)
const cutMoney = (figure: Figure) => dec.cut(figure, decimalsOfMoney(figure))

/** The same in the chosen unit, and never more than one order may be. Whoever types it opens all of it. */
export function largestAmount(sizing: Sizing): string | undefined {
  const { rules, unit, price } = sizing
  const contracts = dec.min(capacityOf(sizing), rules.maxPiece)
  if (unit === 'CONTRACT') return contracts
  if (unit === 'BASE') return dec.mul(contracts, rules.multiplier)
  const worth = worthOf(contracts, rules.multiplier, price)
  return dec.raise(worth, decimalsOfMoney(worth))
}

/** So many whole contracts an amount in the chosen unit stands for: what is left of it opens nothing. */
export function contractsIn(amount: Figure, { unit, rules, price }: Amounts): string | undefined {
  const one = { CONTRACT: 1, BASE: rules.multiplier, QUOTE: worthOf(1, rules.multiplier, price) }[unit]
  return dec.cut(dec.div(amount, one), 0)
}

/** So many contracts a share of what is possible is, in percent; `isCapped` when one order may not be so large. */
export function contractsAt(percent: number, sizing: Sizing): { contracts: string; isCapped: boolean } | undefined {
  const wanted = dec.cut(dec.mul(capacityOf(sizing), dec.div(percent, 100)), 0)
  const contracts = dec.min(wanted, sizing.rules.maxPiece)
  return contracts === undefined ? undefined : { contracts, isCapped: dec.compare(wanted, contracts) === 1 }
}

/** What so many contracts need as security, before any coupon; nothing for none. */
export function marginOf(contracts: Figure, { rules, price, leverage }: Sizing): string | undefined {
  const margin = dec.div(worthOf(contracts, rules.multiplier, price), leverage)
  return dec.isPositive(margin) ? margin : undefined
}

/** What trial funds leave of it to the user. */
export const ownMargin = (margin: Figure, trial: Figure): string | undefined => dec.max(dec.sub(margin, trial || 0), 0)

/** Prices move while an order is on its way, so the least is a tenth more than the contract's own. */
const reserve = 1.1

/** The least and the most that an order may be, in the chosen unit. In money the most is also what the user can open. */
export function limitsOf(sizing: Sizing): { least?: string; most?: string } {
  const { rules, unit, price } = sizing
  const { minPiece, maxPiece, multiplier, pricePrecision } = rules
  if (unit === 'CONTRACT') return { least: dec.plain(minPiece), most: dec.plain(maxPiece) }
  if (unit === 'BASE') {
    const least = dec.raise(dec.mul(dec.mul(minPiece, multiplier), reserve), decimalsOf(multiplier))
    return { least, most: dec.mul(maxPiece, multiplier) }
  }
  const smallest = dec.round(worthOf(minPiece, multiplier, price), pricePrecision)
  return { least: cutMoney(dec.mul(smallest, reserve)), most: largestAmount(sizing) }
}

/** Bitcoin is ordered in steps. */
const step = '0.0001'

export const isOnStep = (amount: Figure, unit: ContractUnit, base: string): boolean =>
  unit !== 'BASE' || base !== 'BTC' || decimalsOf(amount) <= decimalsOf(step)

/** The amount that can be ordered and is nearest to the one that was typed. */
export const toStep = (amount: string, unit: ContractUnit, base: string): string =>
  isOnStep(amount, unit, base) ? amount : (dec.round(amount, decimalsOf(step)) ?? amount)
