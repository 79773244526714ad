import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'

/** A pair of the platform that connects two currencies. */
export interface MatchedPair {
  baseCoin: string
  targetCoin: string
  /** It is unless the platform says otherwise. */
  isTradable?: boolean
  /** The step of an amount of the base coin, such as "0.0001". */
  quantityPrecision?: Figure
  /** Decimals of the pair's price. */
  priceSignificantDigits?: number
  /** Limits of one trade, in the base coin. */
  minQuantityPerTrade?: Figure
  maxQuantityPerTrade?: Figure
}

/** Some platforms answer with the one pair itself. */
export interface CoinPairMatch extends Partial<MatchedPair> {
  /** The two are exchanged one for one, as a transfer. */
  isTransfer: boolean
  /** None, one or several; also pairs with a third currency that is worth as much as one of the two. */
  matchCoinPars: MatchedPair[]
}

export interface RfqRequest {
  /** The pair's two currencies, one behind the other. */
  coinPair: string
  baseCoin: string
  targetCoin: string
  amount: string
  /** 0 when the amount is counted in the currency paid, 1 when in the one received. */
  isReverse: 0 | 1
  /** "sell" pays the pair's base coin, "buy" its target coin. */
  side: 'sell' | 'buy'
  supportSplitOrderStatus: boolean
  /** 1 when what is received goes on at once, to where `transferJsonStr` says. */
  transferOut?: 1
  transferJsonStr?: string
}

export interface RfqQuote {
  rfqId: string
  /** Units received for one unit paid. */
  viewPrice: Figure
  sellAmount: Figure
  finalAddCoinAmount: Figure
  /** So much of the coin that is sold to the bank is held back until the bank has sold it. */
  frozenAmount?: Figure
  /**
   * Without it the platform alone knows when the quote ends.
   * @told
   */
  validRfqExpireTime?: Seconds
}

/** How often an order repeats. */
export type Frequency = 'no' | '1D' | '1W' | '2W' | '1M'

export interface RfqOrderRequest {
  requestForQuoteId: string
  rept?: Frequency
  rfqRequestJson?: string
  /** The account paid from; the funding account when absent. */
  payType?: 'FUND' | 'BANK'
  accountId?: string
  /** The encrypted payment PIN, without which what is received goes to nobody else. */
  tradePass?: string
}

/** An order that was taken with any other word hasn't exchanged anything. */
export const exchangeStatus = { filled: 'SUCCESS' } as const

export interface RfqOrderResult {
  /** One of `exchangeStatus`. */
  orderStatus: string
  orderId?: string
  id?: string
  cryptoAmount?: Figure
}

/** `p` is what one of the pair's base coin costs in its target coin, whichever way was asked, and `op` the opposite. */
export interface PairPrice {
  p: Figure
  op: Figure
}

declare module '@/api/operations' {
  interface Operations {
    coinPair: { sends: { coin0: string; coin1: string }; gives: CoinPairMatch }
    Askrfq: { sends: RfqRequest; gives: RfqQuote }
    unAuthRfq: { sends: RfqRequest; gives: RfqQuote }
    addOrder: { sends: RfqOrderRequest; gives: RfqOrderResult }
    /** Some platforms send the price alone. */
    fineGrainedCoinPrice: { sends: { fromCoin: string; toCoin: string }; gives: PairPrice | Figure }
  }
}
