import type { StockMarket } from '@/lib/market-calendar'

declare module '@/api/operations' {
  interface Operations {
    /** What the user has searched for, the newest first; `clean` forgets it. */
    marketStockHistoryList: { sends: { operType: 'query' | 'clean'; market: StockMarket }; gives: string[] | null }
  }
}
