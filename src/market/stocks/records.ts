import type { Figure } from '@/lib/decimal'
import type { Bar } from '../charts/candles/engine'

/** A minute of a trading session. */
export interface SessionRecord {
  time?: number
  price: Figure
  volume?: Figure
  avgPrice?: Figure
}

/** How an index or a share went in the latest day, minute by minute. */
export interface Timeline {
  symbol?: string
  preClose?: Figure
  preMarket?: { items?: SessionRecord[] }
  intraday?: { items?: SessionRecord[] }
  afterHours?: { items?: SessionRecord[] }
}

declare module '@/api/operations' {
  interface Operations {
    marketkline: {
      sends: {
        symbol: string
        period: 'min60' | 'min240' | 'day' | 'week' | 'month' | 'year'
        tradeSession: 'Regular'
      }
      gives: { items: Bar[] }[]
    }
    /** What can be sold comes first, what open orders hold comes second; nothing when there is none. */
    getStockHoldSell: { sends: { symbol: string; market: string }; gives: { balance: Figure }[] }
    stockmarkettimeline: {
      sends: {
        symbol: string
        period: 'day'
        tradeSession: string
        totalLine?: number
        isFilterLine?: boolean
        preDayTimeLine?: boolean
      }
      gives: Timeline[]
    }
  }
}
