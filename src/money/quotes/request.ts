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

/** The pair of exactly these two currencies; what is priced in a third one is no pair of theirs. */
export const pairOf = (match: CoinPairMatch | undefined, { pay, receive }: Exchange): MatchedPair | undefined =>
  match?.matchCoinPars?.find(
    ({ baseCoin, targetCoin }) =>
      (sameCoin(baseCoin, pay) && sameCoin(targetCoin, receive)) ||
      (sameCoin(baseCoin, receive) && sameCoin(targetCoin, pay)),
  )

/** Nothing when the platform could take it for anything else than what is wished. */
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
  // A transfer always goes from base to target.
  if (match?.isTransfer) {
    const [baseCoin, targetCoin] = [wish.pay, wish.receive]
    return { ...rest, coinPair: baseCoin + targetCoin, baseCoin, targetCoin, side: 'sell' }
  }
  const pair = pairOf(match, wish)
  if (!pair) return undefined
  const { baseCoin, targetCoin } = pair
  const coinPair = baseCoin + targetCoin
  const paysBase = sameCoin(baseCoin, wish.pay)
  // The platform reads this one pair as dollars paid, whatever the side says.
  if (coinPair === 'USDUSDT') return paysBase ? { ...rest, coinPair, baseCoin, targetCoin, side: 'buy' } : undefined
  return { ...rest, coinPair, baseCoin, targetCoin, side: paysBase ? 'sell' : 'buy' }
}

/** Decimals of an amount of the coin, by the pair's step: "0.0010" gives 3. */
export function quantityDecimals(pair: MatchedPair | undefined, coin: string): number | undefined {
  if (!pair || !sameCoin(pair.baseCoin, coin)) return undefined
  return dec.plain(pair.quantityPrecision)?.split('.')[1]?.length ?? 0
}

/** What one `coin` costs in the other currency, from the amounts paid and received. Never chosen by size. */
export function priceOf(coin: string, { receive }: Exchange, viewPrice: Figure): string | undefined {
  return sameCoin(coin, receive) ? dec.div(1, viewPrice) : dec.plain(viewPrice)
}
