import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'

type Order = 'asc' | 'desc'

interface Page {
  pageNum: number
  pageSize: number
}

/**
 * Price and change, a fraction of 1, by the names that the lists give them.
 * @told
 */
export interface ListedStock {
  symbol: string
  name: string
  market?: StockMarket
  lastPrice?: Figure
  latestPrice?: Figure
  rait?: Figure
  changeRate?: Figure
  curChangeRate?: Figure
}

/** @told */
export interface RankedStock {
  symbol?: string
  name?: string
  market?: StockMarket
  baseDataList?: { name: string; value: Figure }[]
}

interface ShareSearch extends Page {
  /** Both without it. */
  market?: StockMarket
  /** What the code or the name holds. */
  symbol: string
  sortBy?: 'rait' | 'lastPrice'
  sortOrder?: Order
}

interface ShareOrder {
  market: StockMarket
  sortPrice?: Order
  sortChange?: Order
}

declare module '@/api/operations' {
  interface Operations {
    getHotStock: { sends: ShareOrder; gives: ListedStock[] }
    /** The most traded ones. */
    dealAmountRank: { sends: Pick<ShareOrder, 'market'>; gives: RankedStock[] }
    stockList: { sends: ShareSearch; gives: PagedResult<ListedStock> }
    stockListWithoutLogin: { sends: ShareSearch; gives: PagedResult<ListedStock> }
  }
}
