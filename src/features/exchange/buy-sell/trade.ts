import type { TextKey } from '@/i18n'
import { currencyDecimals, moneyText, roundPrice } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { Frequency, MatchedPair, RfqRequest } from '@/money/quotes/records'
import type { Quote } from '@/money/quotes/quote'
import { type Exchange, limitsOf, priceOf, type QuoteWish } from '@/money/quotes/request'
import { sentDigits, turnPrice } from '../choices/target-price'

/** A coin against money; another coin can take the money's place. */
export interface Deal {
  side: 'buy' | 'sell'
  coin: string
  money: string
}

/** The amount as it was typed, counted in one of the two. */
export interface Entry {
  amount: string
  unit: 'coin' | 'money'
}

/** What is shown, confirmed, sent and told afterwards: one record for all of it. */
export interface TradeOrder {
  deal: Deal
  paid: string
  received: string
  /** What one coin costs. */
  price: string
  frequency: Frequency
  request: RfqRequest
  /** The quote that is taken up, and when it ends; nothing while the order waits for its price. */
  quoteId?: string
  expiresAt?: number
  /** It waits for a price that is there already, and so not at all. */
  isReached?: boolean
}

export const exchangeOf = ({ side, coin, money }: Deal): Exchange =>
  side === 'buy' ? { pay: money, receive: coin } : { pay: coin, receive: money }

export const wishOf = (deal: Deal, { amount, unit }: Entry): QuoteWish => ({
  ...exchangeOf(deal),
  amount,
  counts: (unit === 'money') === (deal.side === 'buy') ? 'pay' : 'receive',
})

/** The same in both units, at the price of one coin; what can't be told yet is missing. */
export const sumsAt = ({ amount, unit }: Entry, price: Figure) =>
  unit === 'coin'
    ? { coin: dec.plain(amount), money: dec.mul(amount, price) }
    : { coin: dec.div(amount, price), money: dec.plain(amount) }

export const isOrderable = (...amounts: Figure[]): boolean => amounts.every(dec.isPositive)

interface Means {
  price: Figure
  available: Figure
  pair?: MatchedPair
  /** Of the amount as it is typed. */
  decimals: number
}

export interface Problem {
  key: TextKey
  amount?: string
}

/** What stands in the way of this amount; nothing while it is possible, empty, or not known to be too much. */
export function findProblem(deal: Deal, entry: Entry, means: Means): Problem | undefined {
  if (!dec.isPositive(entry.amount)) return undefined
  const { price, available, pair, decimals } = means
  const sums = sumsAt(entry, price)
  const isPurchase = deal.side === 'buy'
  if (dec.compare(isPurchase ? sums.money : sums.coin, available) === 1) {
    return { key: isPurchase ? 'trade.cannotAfford' : 'trade.notEnough' }
  }
  const typed = deal[entry.unit]
  const ofOne = sumsAt({ amount: '1', unit: entry.unit === 'coin' ? 'money' : 'coin' }, price)
  const { least, most } = limitsOf(pair, typed, ofOne[entry.unit], decimals)
  if (dec.compare(entry.amount, least) === -1) return { key: 'trade.atLeast', amount: moneyText(typed, least) }
  if (dec.compare(entry.amount, most) === 1) return { key: 'trade.atMost', amount: moneyText(typed, most) }
  return undefined
}

/** The order for exactly what was quoted. */
export function orderAtQuote(deal: Deal, quote: Quote, frequency: Frequency): TradeOrder | undefined {
  const [paid, received] = [dec.plain(quote.paid), dec.plain(quote.received)]
  const price = priceOf(deal.coin, quote, quote.rate)
  if (!paid || !received || !price) return undefined
  return {
    deal,
    paid,
    received,
    price,
    frequency,
    request: quote.request,
    quoteId: quote.id,
    expiresAt: quote.expiresAt,
  }
}

interface Target {
  /** What one coin shall cost. */
  price: Figure
  /** What it costs at present, where that is known. */
  present: Figure
  /** Decimals of the coin or money that pays and of the one that comes. */
  decimals: { paid: number; received: number }
  requestFor: (wish: QuoteWish) => RfqRequest | undefined
}

/**
 * An order that waits for its price. It always says what is paid, as much as brings the amount that was typed, so the price
 * can only add to what comes.
 */
export function orderAtTarget(deal: Deal, entry: Entry, target: Target): TradeOrder | undefined {
  const price = dec.plain(target.price)
  if (!price || !isOrderable(price, entry.amount)) return undefined
  const sums = sumsAt(entry, price)
  const isPurchase = deal.side === 'buy'
  const fit = wishOf(deal, entry).counts === 'pay' ? dec.cut : dec.raise
  const paid = fit(isPurchase ? sums.money : sums.coin, target.decimals.paid)
  const received = dec.cut(isPurchase ? sums.coin : sums.money, target.decimals.received)
  if (!paid || !received || !isOrderable(paid, received)) return undefined
  const request = target.requestFor({ ...exchangeOf(deal), amount: paid, counts: 'pay' })
  const isReached = isPurchase ? dec.isAtLeast(price, target.present) : dec.isAtLeast(target.present, price)
  return request && { deal, paid, received, price, frequency: 'no', request, isReached }
}

/** The same target as the platform reads it: for one base coin of the pair. */
export const triggerPriceOf = ({ deal, price, request }: TradeOrder): string | undefined =>
  request.baseCoin.toUpperCase() === deal.coin ? price : turnPrice(price, sentDigits)

/** What became of it: exchanged, exchanged for the first of many times, or left with the platform. */
export type Outcome = 'filled' | 'begun' | 'placed'

/** A price so many percent on the good side of the present one: below it to buy, above it to sell. */
export function offsetPrice(side: Deal['side'], price: Figure, percent: number): string | undefined {
  const target = dec.mul(price, dec.div(side === 'buy' ? 100 - percent : 100 + percent, 100))
  return roundPrice(target)
}

/** How far a target lies from the present price, in percent. */
export const distance = (target: Figure, price: Figure): string | undefined =>
  dec.mul(dec.div(dec.sub(target, price), price), 100)

export const decimalsOf = (unit: string, known: number): number => currencyDecimals(unit) ?? known
