import type { Figure } from '@/lib/decimal'
import type { Bar } from '../charts/candles/engine'

/** A minute of a trading session. */
export interface SessionRecord {
  time?: number
  price: Figure
  volume?: Figure
  avgPrice?: Figure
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
  }
}
