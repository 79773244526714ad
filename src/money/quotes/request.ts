import { isCurrency, isStable } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { CoinPairMatch, MatchedPair, RfqRequest } from './records'

/** One currency for another. */
export interface Exchange {
  pay: string
  receive: string
}

export interface QuoteWish extends Exchange {
  amount: string
  /** In which of the two currencies the amount is counted. */
  counts: 'pay' | 'receive'
  /** Where all that is received goes at once; otherwise it stays in the user's account. */
  sendTo?: Destination
}

/** An address on a blockchain, or another user by e-mail or id. */
export interface Destination {
  withdrawType: 2 | 3
  /** The coin received. */
  symbol: string
  network?: string
  address?: string
  memo?: string
  token?: string
}

const sameCoin = (a: string, b: string) => a.toUpperCase() === b.toUpperCase()

/** The platform reads this one pair as dollars paid, which it calls buying. */
const dollarsPaid = 'USDUSDT'

/** The pair of exactly these two currencies; what is priced in a third one is no pair of theirs. */
export const pairOf = (match: CoinPairMatch | undefined, { pay, receive }: Exchange): MatchedPair | undefined =>
  match?.matchCoinPars?.find(
    ({ baseCoin, targetCoin }) =>
      (sameCoin(baseCoin, pay) && sameCoin(targetCoin, receive)) ||
      (sameCoin(baseCoin, receive) && sameCoin(targetCoin, pay)),
  )

/** What one trade may be; nothing for what is unknown. */
export interface Limits {
  least?: string
  most?: string
}

/** The price may move by this much until the quote comes. */
const room = 0.05

/**
 * The pair's limits in one of its two currencies, with so many decimals. In the base coin they are the platform's own; `price`
 * is what one base coin costs in the other currency.
 */
export function limitsOf(pair: MatchedPair | undefined, coin: string, price: Figure, decimals: number): Limits {
  if (!pair) return {}
  const { baseCoin, minQuantityPerTrade: least, maxQuantityPerTrade: most } = pair
  const isBase = sameCoin(baseCoin, coin)
  return {
    least: dec.raise(isBase ? least : dec.mul(dec.mul(least, price), 1 + room), decimals),
    most: dec.cut(isBase ? most : dec.mul(dec.mul(most, price), 1 - room), decimals),
  }
}

/** Nothing until it is known how the platform connects the two. */
export function createRequest(
  match: CoinPairMatch | undefined,
  wish: QuoteWish,
  supportSplitOrderStatus = false,
): RfqRequest | undefined {
  const amount = dec.plain(wish.amount)
  if (!amount || !dec.isPositive(amount) || sameCoin(wish.pay, wish.receive)) return undefined
  const rest = {
    amount,
    isReverse: wish.counts === 'pay' ? 0 : 1,
    supportSplitOrderStatus,
    ...(wish.sendTo && { transferOut: 1 as const, transferJsonStr: JSON.stringify(wish.sendTo) }),
  } as const
  if (!match) return undefined
  const pair = match.isTransfer ? undefined : pairOf(match, wish)
  // To sell what is paid for what is received says the same to every platform, also where it has no pair of the two.
  const [baseCoin, targetCoin] =
    pair && pair.baseCoin + pair.targetCoin !== dollarsPaid
      ? [pair.baseCoin, pair.targetCoin]
      : [wish.pay, wish.receive]
  const coinPair = baseCoin + targetCoin
  const side = coinPair === dollarsPaid || !sameCoin(baseCoin, wish.pay) ? 'buy' : 'sell'
  return { ...rest, coinPair, baseCoin, targetCoin, side }
}

/**
 * The same for an order that waits until one `coin` costs so much. Where the platform has no pair of the two, that is the
 * base, so that its price can be read in one way only.
 */
export function createWaiting(match: CoinPairMatch | undefined, wish: QuoteWish, coin: string): RfqRequest | undefined {
  if (!match || match.isTransfer || pairOf(match, wish)) return createRequest(match, wish)
  const targetCoin = sameCoin(coin, wish.pay) ? wish.receive : wish.pay
  return createRequest({ ...match, matchCoinPars: [{ baseCoin: coin, targetCoin }] }, wish)
}

/** Decimals of an amount of the coin, by the pair's step: "0.0010" gives 3. */
export function quantityDecimals(pair: MatchedPair | undefined, coin: string): number | undefined {
  if (!pair || !sameCoin(pair.baseCoin, coin)) return undefined
  const step = dec.plain(pair.quantityPrecision)
  return step === undefined ? undefined : (step.split('.')[1]?.length ?? 0)
}

const rankOf = (coin: string) => (isCurrency(coin) ? 0 : isStable(coin) ? 1 : 2)

/** The one whose price people ask for: a coin's in money, not the other way round. Nothing for two of a kind. */
export function pricedOf({ pay, receive }: Exchange): string | undefined {
  const isMore = Math.sign(rankOf(pay) - rankOf(receive))
  return isMore === 0 ? undefined : isMore > 0 ? pay : receive
}

/**
 * Of which of the two a price is asked, in the other one: the pair's base, where no platform can read it otherwise. Nothing
 * where that isn't known.
 */
export function baseOf(match: CoinPairMatch | undefined, exchange: Exchange): string | undefined {
  const { pay, receive } = exchange
  const isBase = (coin: string) => match?.matchCoinPars.some(({ baseCoin }) => sameCoin(baseCoin, coin))
  const base = pairOf(match, exchange)?.baseCoin
  if (base) return sameCoin(base, pay) ? pay : receive
  return isBase(pay) ? pay : isBase(receive) ? receive : pricedOf(exchange)
}

/** What one `coin` costs in the other currency, from the amounts paid and received. Never chosen by size. */
export function priceOf(coin: string, { receive }: Exchange, viewPrice: Figure): string | undefined {
  return sameCoin(coin, receive) ? dec.div(1, viewPrice) : dec.plain(viewPrice)
}
