import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'

type Order = 'asc' | 'desc'

interface Page {
  pageNum: number
  pageSize: number
}

/**
 * A coin of the price list, with a price in dollars and its change in percent.
 * @told
 */
export interface PricedCoin {
  /** Of its contract. */
  id: number
  coinSymbol: string
  contractImageBase64?: string
  coinImageBase64?: string
  closePrice: Figure
  openPrice?: Figure
  changeRate?: Figure
}

/** @told */
interface ListedCoin {
  symbol: string
  /** In the language of the request. */
  name: string
  image?: string
  fiat: boolean
}

declare module '@/api/operations' {
  interface Operations {
    getCoinPriceList: {
      sends: Page & { nameOrder?: Order; priceOrder?: Order; changeRateOrder?: Order; amountOrder?: Order }
      gives: PagedResult<PricedCoin>
    }
    /** Coins and currencies; `fiat` chooses one of the two. */
    symbolListPaged: { sends: Page & { fiat?: boolean }; gives: PagedResult<ListedCoin> }
  }
}
