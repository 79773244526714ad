import type { Figure } from '@/lib/decimal'
import type { Milliseconds } from '@/lib/times'
import type { TradeSession } from '@/market/stocks/records'

/** One trade at the exchange. */
export interface StockTick {
  time: Milliseconds
  price: Figure
  volume: Figure
}

declare module '@/api/operations' {
  interface Operations {
    /** The latest trades of a session. */
    tradeTick: { sends: { symbol: string; tradeSession: TradeSession }; gives: { items?: StockTick[] }[] }
  }
}
