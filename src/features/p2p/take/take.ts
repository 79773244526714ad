import { dec, type Figure } from '@/lib/decimal'
import { payMethodOf } from '../payment-methods/methods'
import { isPayTypeSaved } from '../payment-methods/saved'
import type { C2CAdvert, C2CPayInfo, PayType, TradeWish } from '../records'

export interface TakeForm {
  /** The user enters coins, not money. */
  inCoins: boolean
  amount: string
  payType?: PayType
}

/** What is known besides the offer. */
export interface Means {
  /** Of the coin. */
  decimals: number
  /** Coins that the user can sell. */
  available?: Figure
}

/** Whether the user buys; the merchant does the opposite. */
export const isPurchase = ({ type }: Pick<C2CAdvert, 'type'>): boolean => type === 1

/** Of a coin whose decimals the platform doesn't tell: as many as its smallest order has, so that no amount is off by much. */
export const decimalsOf = ({ coinMin }: C2CAdvert, known: number | undefined): number =>
  known || Math.min(8, Math.max(2, dec.plain(coinMin)?.split('.')[1]?.length ?? 0))

/** Cut, and one more of the last decimal when the next digit isn't 0. The platform counts what buyers get like this. */
export const countUp = (value: Figure, decimals: number): string | undefined =>
  dec.raise(dec.cut(value, decimals + 1), decimals)

/** Both sides of the trade, at the offer's own price. */
export function summarize(offer: C2CAdvert, { inCoins, amount }: TakeForm, { decimals }: Means) {
  const round = isPurchase(offer) ? countUp : dec.cut
  const entered = dec.plain(amount)
  return inCoins
    ? { coins: entered, money: round(dec.mul(entered, offer.price), 2) }
    : { coins: round(dec.div(entered, offer.price), decimals), money: entered }
}

/** The smallest and the largest order, in coins or in money. */
export function boundsOf(offer: C2CAdvert, inCoins: boolean, { decimals }: Means) {
  return inCoins
    ? { least: dec.raise(offer.coinMin, decimals), most: dec.cut(offer.coinMax, decimals) }
    : { least: dec.raise(offer.minAmount, 2), most: dec.cut(offer.maxAmount, 2) }
}

/** What a seller's coins come to at the offer's price. A buyer's money lies elsewhere: nobody here knows how much. */
export function spendable(offer: C2CAdvert, inCoins: boolean, { available, decimals }: Means): string | undefined {
  if (isPurchase(offer)) return undefined
  return inCoins ? dec.cut(available, decimals) : dec.cut(dec.mul(available, offer.price), 2)
}

/** The most that can be entered; unknown while the user's coins are. */
export function largestEntry(offer: C2CAdvert, inCoins: boolean, means: Means): string | undefined {
  const { most } = boundsOf(offer, inCoins, means)
  return isPurchase(offer) ? most : dec.min(most, spendable(offer, inCoins, means))
}

export type TakeProblem = 'least' | 'most' | 'balance'

export function findProblem(offer: C2CAdvert, form: TakeForm, means: Means): TakeProblem | undefined {
  if (!dec.isPositive(form.amount)) return undefined
  const { least, most } = boundsOf(offer, form.inCoins, means)
  if (dec.compare(form.amount, least) === -1) return 'least'
  if (dec.compare(form.amount, most) === 1) return 'most'
  return dec.compare(form.amount, spendable(offer, form.inCoins, means)) === 1 ? 'balance' : undefined
}

/** Where what somebody buys names no way of payment, the order will. A seller has to know where the money comes. */
export const isOpenHow = (offer: C2CAdvert): boolean => isPurchase(offer) && !offer.payTypeList.length

/** Nothing while something is missing, wrong or unknown. */
export function createWish(offer: C2CAdvert, form: TakeForm, means: Means): TradeWish | undefined {
  const { coins, money } = summarize(offer, form, means)
  const isKnown = isPurchase(offer) || spendable(offer, form.inCoins, means) !== undefined
  if (!isKnown || !(form.payType || isOpenHow(offer)) || !dec.isPositive(coins) || !dec.isPositive(money))
    return undefined
  if (findProblem(offer, form, means)) return undefined
  const shared = { shopOrderId: offer.orderNo, payType: form.payType ?? ('' as const) }
  return form.inCoins
    ? { ...shared, operType: 0, countNum: coins, canGetAmount: Number(money) }
    : { ...shared, operType: 1, amount: money, canGetCount: Number(coins) }
}

/** Both sides of what is confirmed, as it will be sent. */
export const sidesOf = (wish: TradeWish) => ({
  coins: wish.operType === 0 ? wish.countNum : wish.canGetCount,
  money: wish.operType === 0 ? wish.canGetAmount : wish.amount,
})

/** Of others this app couldn't say how to pay. */
export const waysOf = (offer: C2CAdvert): PayType[] => offer.payTypeList.filter(type => payMethodOf(type))

/** A buyer pays in any way that the offer accepts; a seller can only be paid where an account is saved. */
export const canUse = (offer: C2CAdvert, type: PayType, info?: C2CPayInfo): boolean =>
  waysOf(offer).includes(type) && (isPurchase(offer) || (info !== undefined && isPayTypeSaved(info, type)))

/** One that was just added for this, else the user's own choice; the first only where nothing was chosen. */
export function choosePayType(
  offer: C2CAdvert,
  info: C2CPayInfo | undefined,
  { chosen, added }: { chosen?: PayType; added?: PayType },
): PayType | undefined {
  const usable = offer.payTypeList.filter(type => canUse(offer, type, info))
  if (added !== undefined && usable.includes(added)) return added
  return chosen === undefined ? usable[0] : usable.find(type => type === chosen)
}

/** Whoever sells that much at once could do so as a merchant. */
export const isLargeSale = (offer: C2CAdvert, coins: Figure): boolean =>
  !isPurchase(offer) && offer.coin === 'USDT' && dec.compare(coins, 1000) === 1
