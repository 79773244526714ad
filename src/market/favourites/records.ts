import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import type { ListedContract } from '../contracts/records'

/** A share that the user marked; the platform removes it by the id that it gave the mark. */
export interface MarkedShare {
  id: string
  symbol: string
  name: string
  market: StockMarket
  lastPrice: Figure
  /** A fraction of 1. */
  rait: Figure
}

export interface RecommendedShare {
  symbol: string
  name: string
  /** A fraction of 1. */
  rait?: Figure
}

/**
 * The platform's proposals by market.
 * @told
 */
interface Recommended {
  usPList?: RecommendedShare[]
  hkPList?: RecommendedShare[]
}

interface Page {
  pageNum: number
  pageSize: number
}

declare module '@/api/operations' {
  interface Operations {
    selfStockList: {
      sends: Page & { market?: StockMarket; sortBy?: 'rait' | 'lastPrice'; sortOrder?: 'asc' | 'desc' }
      gives: PagedResult<MarkedShare>
    }
    addSelfStock: { sends: { symbol: string; market: string }; gives: { id: string } | null }
    delSelfStock: { sends: { id: string }; gives: null }
    /** Of one market, or of both. */
    selfRecommend: { sends: { market?: StockMarket }; gives: Recommended | null }
    getContractSelfList: { sends: Page; gives: PagedResult<ListedContract> }
    addContractSelf: { sends: { contractSymbolId: number }; gives: null }
    deleteContractSelf: { sends: { contractSymbolId: number }; gives: null }
    contractSymbolList: { sends: Page; gives: PagedResult<ListedContract> }
  }
}
