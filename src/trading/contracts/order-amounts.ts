import { dec, type Figure } from '@/lib/decimal'
import { type ContractUnit, worthOf } from '@/market/contracts/amounts'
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

export const decimalsOf = (figure: Figure): number => dec.plain(figure)?.split('.')[1]?.length ?? 0

/** So many contracts the user can open. Balance and trial funds are each good for whole ones. */
export function capacityOf({ rules, price, balance, leverage, trial }: Sizing): string | undefined {
  const one = worthOf(1, rules.multiplier, price)
  const good = (money: Figure) => dec.cut(dec.div(dec.mul(dec.max(money, 0), leverage), one), 0)
  return dec.isPositive(one) ? dec.add(good(balance), trial ? good(trial) : 0) : undefined
}

/** The same in the chosen unit, and never more than one order may be; money in whole units. */
export function largestAmount(sizing: Sizing): string | undefined {
  const { rules, unit, price } = sizing
  const contracts = dec.min(capacityOf(sizing), rules.maxPiece)
  if (unit === 'CONTRACT') return contracts
  if (unit === 'BASE') return dec.mul(contracts, rules.multiplier)
  return dec.cut(worthOf(contracts, rules.multiplier, price), 0)
}

/** A share of what is possible, in percent; `isCapped` when one order may not be so large. */
export function amountAt(percent: number, sizing: Sizing): { amount: string; isCapped: boolean } | undefined {
  const { rules, unit, balance, leverage, trial } = sizing
  const all = {
    CONTRACT: capacityOf(sizing),
    BASE: dec.mul(capacityOf(sizing), rules.multiplier),
    QUOTE: dec.isZero(balance) ? (trial ?? '0') : dec.mul(balance, leverage),
  }[unit]
  const decimals = { CONTRACT: 0, BASE: decimalsOf(rules.multiplier), QUOTE: 2 }[unit]
  const wanted = dec.cut(dec.mul(all, dec.div(percent, 100)), decimals)
  const largest = largestAmount(sizing)
  const amount = dec.min(wanted, largest)
  return amount === undefined ? undefined : { amount, isCapped: dec.compare(wanted, largest) === 1 }
}

/** What an amount is worth in the contract's currency. */
export function worthIn(unit: ContractUnit, amount: Figure, { rules, price }: Pick<Sizing, 'rules' | 'price'>) {
  if (unit === 'QUOTE') return dec.plain(amount)
  return unit === 'BASE' ? dec.mul(amount, price) : worthOf(amount, rules.multiplier, price)
}

/** What an order needs as security, before any coupon; nothing for no amount. */
export function marginOf(amount: Figure, sizing: Sizing): string | undefined {
  const margin = dec.div(worthIn(sizing.unit, amount, sizing), sizing.leverage)
  return dec.isPositive(margin) ? margin : undefined
}

/** What trial funds leave of it to the user. */
export const ownMargin = (margin: Figure, trial: Figure): string | undefined => dec.max(dec.sub(margin, trial || 0), 0)

/** Only whole contracts are opened: what is left of an amount in coins is no part of the order. */
export function orderable(amount: Figure, { unit, rules }: Pick<Sizing, 'unit' | 'rules'>): string | undefined {
  if (unit === 'QUOTE') return dec.plain(amount)
  const each = unit === 'BASE' ? rules.multiplier : 1
  return dec.mul(dec.cut(dec.div(amount, each), 0), each)
}

/** Sums of money are told in cents, small ones more finely. */
export function cutMoney(figure: Figure): string | undefined {
  const isBelow = (limit: number) => dec.compare(figure, limit) === -1
  return dec.cut(figure, isBelow(0.001) ? 8 : isBelow(1) ? 4 : 2)
}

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
  const money = (contracts: Figure) => dec.round(worthOf(contracts, multiplier, price), pricePrecision)
  return {
    least: cutMoney(dec.mul(money(minPiece), reserve)),
    most: cutMoney(money(dec.min(capacityOf(sizing), maxPiece))),
  }
}

/** Bitcoin is ordered in steps. */
const step = '0.0001'

export const isOnStep = (amount: Figure, unit: ContractUnit, base: string): boolean =>
  unit !== 'BASE' || base !== 'BTC' || decimalsOf(amount) <= decimalsOf(step)

/** The amount that can be ordered and is nearest to the one that was typed. */
export const toStep = (amount: string, unit: ContractUnit, base: string): string =>
  isOnStep(amount, unit, base) ? amount : (dec.round(amount, decimalsOf(step)) ?? amount)
