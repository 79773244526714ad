import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'

type Order = 'asc' | 'desc'

interface Page {
  pageNum: number
  pageSize: number
}

/** A coin of the price list, with a price in dollars and its change in percent. */
export interface PricedCoin {
  id: number | string
  coinSymbol: string
  contractImageBase64?: string
  coinImageBase64?: string
  closePrice: Figure
  openPrice?: Figure
  changeRate?: Figure
}

/** Price and change, a fraction of 1, by the names that the lists give them. */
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

export interface RankedStock {
  symbol?: string
  name?: string
  market?: StockMarket
  baseDataList?: { name: string; value: Figure }[]
}

interface ListedCoin {
  symbol: string
  /** In the language of the request. */
  name: string
  image?: string
  fiat: boolean
}

interface ShareSearch extends Page {
  market: StockMarket
  symbol: string
}

interface ShareOrder {
  market: StockMarket
  sortPrice?: Order
  sortChange?: Order
}

declare module '@/api/operations' {
  interface Operations {
    getCoinPriceList: {
      sends: Page & { nameOrder?: Order; priceOrder?: Order; changeRateOrder?: Order; amountOrder?: Order }
      gives: PagedResult<PricedCoin>
    }
    /** Coins and currencies; `fiat` chooses one of the two. */
    symbolListPaged: { sends: Page & { fiat?: boolean }; gives: PagedResult<ListedCoin> }
    getHotStock: { sends: ShareOrder; gives: ListedStock[] }
    dealAmountRank: { sends: ShareOrder; gives: RankedStock[] }
    stockList: { sends: ShareSearch; gives: PagedResult<ListedStock> }
    stockListWithoutLogin: { sends: ShareSearch; gives: PagedResult<ListedStock> }
  }
}
