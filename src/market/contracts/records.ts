import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'

export type Side = 'BUY' | 'SELL'

/** A trade between anybody. */
export interface Trade {
  id: string
  price: Figure
  side: Side
  /** In units of the base coin. */
  volume?: Figure
  /** The platform's clock, such as "09:30:05". */
  time?: string
}

export interface DepthRow {
  price: Figure
  /** In contracts. */
  amount: Figure
}

export interface DepthBook {
  buy?: DepthRow[]
  sell?: DepthRow[]
}

/** The last price of a contract, and its change since a day ago as a fraction of 1. */
export interface ContractQuote {
  price: Figure
  change: Figure
}

/** What is known of a contract, from whichever record; amounts are in contracts. */
export interface ContractSymbol {
  id: number
  /** Its id where the record is about something else. */
  contractId?: number
  /** Such as "E-BTC-USDT". */
  contractName?: string
  name?: string
  /** Such as "BTC-USDT". */
  symbol?: string
  base?: string
  quote?: string
  baseCoin?: string
  quoteCoin?: string
  /** Coins in one contract. */
  multiplier?: Figure
  /**
   * Decimals of its price.
   * @told
   */
  pricePrecision?: number
  /** The smallest and the largest order. */
  minPiece?: Figure
  maxPiece?: Figure
  /** The largest position. */
  totalPiece?: Figure
  /** @told */
  makerFee?: Figure
  /** @told */
  takerFee?: Figure
  /** How far from the last price orders may be, as fractions of 1. */
  marketPriceLimit?: Figure
  limitPriceLimit?: Figure
  /** Its last price, and the change since a day ago in percent. */
  closePrice?: Figure
  rate?: Figure
  /** Since a day ago; the amount in its quote. */
  highPrice?: Figure
  lowPrice?: Figure
  amount?: Figure
  hot?: boolean
  inActivity?: boolean
  growthFastest?: boolean
  newest?: boolean
  popular?: boolean
}

/** A contract in a list. */
export interface ListedContract extends ContractSymbol {
  contractName: string
  symbol: string
  base: string
  quote: string
  closePrice: Figure
  multiplier: Figure
}

/** Its own record, with all that orders are held to. */
export interface ContractRecord extends ListedContract {
  minPiece: Figure
  maxPiece: Figure
}

/** The same as far as it is needed, and with decimals where the platform tells none. */
export interface ContractRules extends ContractSymbol {
  contractName: string
  base: string
  multiplier: Figure
  pricePrecision: number
  minPiece: Figure
  maxPiece: Figure
}

export interface KlineBar {
  idx: Seconds
  open: number
  high: number
  low: number
  close: number
  vol: number
}

/** What a coin costs in dollars, and cost a day ago. */
export interface MarketTicker {
  open: number
  close: number
  /** How it went in between: prices, or records of them. */
  kline: unknown[]
  indexPrice?: Figure
}

export type MarketTickerMap = Record<string, MarketTicker>

/** By names such as "e_btcusdt". */
type ByContract<Row> = Record<string, Row>

type Level = [price: Figure, amount: Figure]

/**
 * Says that a position opened with trial funds is about to be closed by the platform.
 * @told
 */
export interface TrialFundReminder {
  autoCloseTime?: Seconds
  remainingMinutes?: number
  /** 1 is a contract, any other number a stock. */
  marketType?: number
}

declare module '@/api/operations' {
  interface Operations {
    getContractSymbol: { sends: { id: number | string }; gives: ContractRecord }
  }
  interface Frames {
    contractTrades: {
      /** The latest of them. */
      id: string
      data: {
        id: string
        price: Figure
        side: Side
        vol: Figure
        /** Day and time. */
        ds: string
      }[]
    }
    contractInfo: { currentFundRate: Figure; nextFundRate: Figure; rose: Figure; indexPrice: Figure }
    contractDepth: { buys: Level[]; asks: Level[] }
    contractBar: KlineBar
    contractBars: KlineBar[]
    /** The last price of each, and its change since a day ago as a fraction of 1. */
    contractQuotes: ByContract<{ Lastestprice: Figure; Rate: Figure }>
    contractMarks: ByContract<{ indexPrice: Figure }>
    coinPrices: MarketTickerMap
    trialReminder: TrialFundReminder
  }
}
