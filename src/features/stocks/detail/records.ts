import type { Figure } from '@/lib/decimal'
import type { TradeSession } from '@/market/stocks/records'

/** One trade at the exchange; its time is in seconds or milliseconds. */
export interface StockTick {
  time: number
  price: Figure
  volume: Figure
}

declare module '@/api/operations' {
  interface Operations {
    /** The latest trades of a session. */
    tradeTick: { sends: { symbol: string; tradeSession: TradeSession }; gives: { items?: StockTick[] }[] }
  }
}
