import type { Sends } from '@/api/operations'
import { dec, type Figure } from '@/lib/decimal'
import { type ContractUnit, worthOf } from './amounts'
import { decimalsOf } from './order-amounts'
import { profitOf } from './profit'
import type { ContractPosition } from './records'

export type ClosingOrder = Sends<'closePosition'>

export interface ClosingForm {
  isLimit: boolean
  /** Of a limit order. */
  price: string
  /** In the unit that the user reads quantities in. */
  amount: string
}

/** So many contracts can be closed: the rest is what open orders are about to close. */
export const closableOf = ({ volume, pendingCloseVolume }: ContractPosition): string | undefined =>
  dec.max(dec.sub(volume, pendingCloseVolume || 0), 0)

/** What one contract is in a unit. In money it counts as when the position was opened, as its size does. */
function oneIn(unit: ContractUnit, { multiplier, avgPrice }: ContractPosition): Figure {
  if (unit === 'CONTRACT') return 1
  return unit === 'BASE' ? multiplier : worthOf(1, multiplier, avgPrice)
}

/** So fine that amounts tell one contract from the next. */
export function amountDecimals(unit: ContractUnit, position: ContractPosition): number {
  if (unit === 'CONTRACT') return 0
  if (unit === 'BASE') return decimalsOf(position.multiplier)
  return dec.isAtLeast(oneIn(unit, position), 1) ? 2 : 8
}

/** What stands in the field for so many contracts. Read back, it is the same number of them. */
export const amountOf = (contracts: Figure, unit: ContractUnit, position: ContractPosition): string | undefined =>
  dec.cut(dec.mul(contracts, oneIn(unit, position)), amountDecimals(unit, position))

/** An amount that is worth 1.2 contracts closes 2. */
export const contractsOf = (amount: string, unit: ContractUnit, position: ContractPosition): string | undefined =>
  dec.raise(dec.div(amount, oneIn(unit, position)), 0)

/** So many percent of what can be closed, in whole contracts; a small share of few is still one. */
export const shareOf = (percent: number, position: ContractPosition): string | undefined =>
  percent > 0 ? dec.max(dec.cut(dec.div(dec.mul(closableOf(position), percent), 100), 0), 1) : undefined

/** The same the other way round. */
export const percentOf = (contracts: Figure, position: ContractPosition): number =>
  Number(dec.round(dec.min(dec.mul(dec.div(contracts, closableOf(position)), 100), 100), 0) ?? 0)

const priceOf = ({ isLimit, price }: ClosingForm, last: Figure) => dec.plain(isLimit ? price : last)

/** A limit that the market has reached already doesn't wait. */
export function closesAtOnce({ side }: ContractPosition, { isLimit, price }: ClosingForm, last: Figure): boolean {
  return isLimit && dec.isPositive(price) && (side === 'BUY' ? dec.isAtLeast(last, price) : dec.isAtLeast(price, last))
}

/** At which price so much would probably be closed. */
export const expectedPrice = (position: ContractPosition, form: ClosingForm, last: Figure): string | undefined =>
  closesAtOnce(position, form, last) ? dec.plain(last) : priceOf(form, last)

/** What closing so many contracts would bring, before fees. */
export const expectedProfit = (
  position: ContractPosition,
  form: ClosingForm,
  last: Figure,
  contracts: Figure,
): string | undefined => profitOf(position, expectedPrice(position, form, last), contracts ?? null)

export type ClosingProblem = 'range' | 'least' | 'most'

/** What is wrong with the entered amount. */
export function findProblem(
  position: ContractPosition,
  amount: string,
  unit: ContractUnit,
): ClosingProblem | undefined {
  if (!dec.isPositive(amount)) return undefined
  const isTooMuch = dec.compare(contractsOf(amount, unit, position), closableOf(position)) === 1
  if (unit === 'CONTRACT') return isTooMuch ? 'range' : undefined
  if (isTooMuch) return 'most'
  return dec.compare(amount, amountOf(1, unit, position)) === -1 ? 'least' : undefined
}

/**
 * Nothing while the amount or a limit is wrong. The market says the price of a market order, also on a silent line. The
 * position itself says of which contract it is.
 */
export function createClosing(
  position: ContractPosition,
  form: ClosingForm,
  unit: ContractUnit,
  last: Figure,
): ClosingOrder | undefined {
  const price = priceOf(form, last) ?? ''
  const volume = contractsOf(form.amount, unit, position)
  if ((form.isLimit && !dec.isPositive(price)) || !volume || !dec.isPositive(volume)) return undefined
  if (findProblem(position, form.amount, unit)) return undefined
  const { contractId, positionId } = position
  return { contractId, positionId, orderType: form.isLimit ? 1 : 2, price, volume }
}
