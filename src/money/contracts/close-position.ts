import type { Sends } from '@/api/operations'
import { dec, type Figure } from '@/lib/decimal'
import { profitOf } from '@/market/contracts/profit'
import type { ContractPosition } from '@/market/contracts/records'

export type ClosingOrder = Sends<'closePosition'>

export interface ClosingForm {
  isLimit: boolean
  /** Of a limit order. */
  price: string
  /** In contracts. */
  volume: string
}

/** So many contracts can be closed: the rest is what open orders are about to close. */
export const closableOf = ({ volume, pendingCloseVolume }: ContractPosition): string | undefined =>
  dec.max(dec.sub(volume, pendingCloseVolume || 0), 0)

const priceOf = ({ isLimit, price }: ClosingForm, last: Figure) => dec.plain(isLimit ? price : last)

/** A limit that the market has reached already doesn't wait. */
export function closesAtOnce({ side }: ContractPosition, { isLimit, price }: ClosingForm, last: Figure): boolean {
  return isLimit && dec.isPositive(price) && (side === 'BUY' ? dec.isAtLeast(last, price) : dec.isAtLeast(price, last))
}

/** What the entered part would bring, before fees. */
export const expectedProfit = (position: ContractPosition, form: ClosingForm, last: Figure): string | undefined =>
  profitOf(position, closesAtOnce(position, form, last) ? last : priceOf(form, last), form.volume)

/** The key of what is wrong with the entered quantity. */
export function findProblem(position: ContractPosition, { volume }: ClosingForm): string | undefined {
  if (!volume) return undefined
  if (!dec.isPositive(volume)) return 'ct.ctNew.enterCloseQuantity'
  return dec.compare(volume, closableOf(position)) === 1 ? 'nt.closeAmountExceedsLimit' : undefined
}

/** Nothing while a price is unknown or the quantity is wrong. The position itself says of which contract it is. */
export function createClosing(position: ContractPosition, form: ClosingForm, last: Figure): ClosingOrder | undefined {
  const price = priceOf(form, last)
  const volume = dec.plain(form.volume)
  const isWhole = dec.compare(volume, dec.cut(volume, 0)) === 0
  if (!price || !dec.isPositive(price)) return undefined
  if (!volume || !isWhole || !dec.isPositive(volume) || !dec.isAtLeast(closableOf(position), volume)) return undefined
  const { contractId, positionId } = position
  return { contractId, positionId, orderType: form.isLimit ? 1 : 2, price, volume }
}
