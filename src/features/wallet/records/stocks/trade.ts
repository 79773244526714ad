import type { StockTrade } from '@/trading/stocks/records'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The trade whose details are shown: the platform tells them only in its list. */
    stockTrade: StockTrade
  }
}

/** Not every trade has a number of its own. */
export const tradeKey = (trade: StockTrade): string => trade.id ?? JSON.stringify(trade)
