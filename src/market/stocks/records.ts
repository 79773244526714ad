import type { Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import type { Milliseconds } from '@/lib/times'
import type { Bar } from '../charts/candles/engine'

/** Shares that were just sold, as the platform tells it. */
export interface StockCloseFill {
  market: StockMarket
  symbol: string
  /** Its name in English and in Chinese; either may be missing. */
  usName?: string
  cnyName?: string
  quantity: Figure
  /** What a share had cost, and what it brought. */
  buyAvgPrice: Figure
  sellAvgPrice: Figure
  feeAmount?: Figure
}

/** The price of a share now, in the currency of its market. */
export interface StockQuote {
  symbol: string
  /** In extended hours theirs, and `preClose` is the close before them. */
  latestPrice: Figure
  preClose: Figure
  open?: Figure
  high?: Figure
  low?: Figure
  close?: Figure
  volume?: Figure
  amount?: Figure
  timestamp?: Milliseconds
}

/** @told */
interface ExtendedHours {
  tag?: string
  latestPrice?: Figure
  preClose?: Figure
}

/**
 * A quote as it travels, with the prices of the extended hours apart.
 * @told
 */
export interface StockQuoteRow extends StockQuote {
  hourTrading?: ExtendedHours | null
  hourTradingTag?: string
  marketStatus?: string
}

export type StockSession =
  'PRE_HOUR_TRADING' | 'TRADING' | 'POST_HOUR_TRADING' | 'NOT_YET_OPEN' | 'MIDDLE_CLOSE' | 'MARKET_CLOSED'

export interface StockMarketStatus {
  status: StockSession
  /** In words, for the midday break. */
  marketStatus?: string
  /**
   * When it opens next.
   * @told
   */
  openTime?: Milliseconds
}

/** Figures of the company and of its latest day. Rates are fractions. */
export interface StockCompany {
  market?: StockMarket
  volume?: Figure
  amount?: Figure
  turnoverRate?: Figure
  marketValue?: Figure
  week52High?: Figure
  week52Low?: Figure
  halfYearHolderNumsRatio?: Figure
  peTTM?: Figure
}

/**
 * What every order for a share is held to.
 * @told
 */
export interface StockTradeRule {
  symbol?: string
  /** Shares are bought in so many at a time; one when absent. */
  lotSize?: Figure
  /** Decimals of its price; two when absent. */
  spreadScale?: number
}

export interface StockSymbolInfo {
  /** The largest single order, in USD also for Hong Kong. */
  maxBuyUsdAmount?: Figure
  maxSellUsdAmount?: Figure
  usName?: string
  cnyName?: string
  latestPrice?: Figure
  market?: StockMarket
}

export interface StockLevel {
  price: Figure
  volume: Figure
}

/** The best price comes first on both sides. */
export interface StockDepth {
  bids: StockLevel[]
  asks: StockLevel[]
}

/** Hong Kong has regular hours only. */
export type TradeSession = 'PreMarket' | 'Regular' | 'AfterHours'

/**
 * A minute of a trading session.
 * @told
 */
export interface SessionRecord {
  time?: Milliseconds
  price: Figure
  volume?: Figure
  avgPrice?: Figure
}

/**
 * How an index or a share went in the latest day, minute by minute; what there is depends on the session.
 * @told
 */
export interface Timeline {
  symbol?: string
  preClose?: Figure
  preMarket?: { items: SessionRecord[] }
  intraday?: { items: SessionRecord[] }
  afterHours?: { items: SessionRecord[] }
}

declare module '@/api/operations' {
  interface Frames {
    stockQuote: StockQuoteRow
    stockCloseFill: StockCloseFill
  }
  interface Operations {
    realtimeQuote: { sends: { symbol: string }; gives: StockQuoteRow[] }
    /** The session stands in the first row, and as `msg` beside it. */
    stockmarketstatus: { sends: { market: string }; gives: { data: StockMarketStatus[]; msg?: string } }
    storckCompanyBasicInfo: { sends: { symbol: string }; gives: StockCompany }
    /** Levels in any order. */
    usdepthItems: { sends: { symbol: string; market: string }; gives: StockDepth[] }
    quoteStockTrade: { sends: { symbol: string }; gives: StockTradeRule[] }
    stockInfo: { sends: { symbol: string }; gives: StockSymbolInfo }
    marketkline: {
      sends: {
        symbol: string
        period: 'min60' | 'min240' | 'day' | 'week' | 'month' | 'year'
        /** The same by its number. */
        chartPeriod: number
        tradeSession: 'Regular'
      }
      gives: { items: (Bar & { time: Milliseconds })[] }[]
    }
    stockmarkettimeline: {
      sends: {
        symbol: string
        period: 'day'
        tradeSession: TradeSession
        totalLine?: number
        isFilterLine?: boolean
        preDayTimeLine?: boolean
      }
      gives: Timeline[]
    }
  }
}
