import type { Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'

/** What the platform expects of a sale at the market's price before it is ordered. */
export interface StockCloseInfo {
  /** What the shares would bring. */
  closeAmount?: Figure
  /** 1 when open orders to sell the same shares are cancelled first. */
  orderCancel?: 0 | 1
  /** When each market opens next, as a text for the eye. */
  nextTradeTimeUs?: string
  nextTradeTimeHk?: string
  /** Of a sale of everything: the shares whose orders are cancelled. */
  orderWillCancelSymbolsUs?: string[] | null
  orderWillCancelSymbolsHk?: string[] | null
}

export interface StockCloseAllResult {
  /** 1 all sold, 2 some wait for their market, 3 all wait, 4 some were refused. */
  closeResult: 1 | 2 | 3 | 4
  closeCount?: number
  waitCount?: number
  /** So many orders were split because they were large. */
  splitCount?: number
}

declare module '@/api/operations' {
  interface Operations {
    queryStockCloseInfo: {
      sends: {
        uid: string
        /** 1 one holding, 2 all of them. */
        closeType: 1 | 2
        symbol: string
        market: StockMarket | ''
        closeCount?: Figure
        /** Of a coupon against losses, which changes what the sale brings. */
        userCouponId?: string | number
      }
      gives: StockCloseInfo
    }
    stockCloseAll: { sends: { symbols: string[] }; gives: StockCloseAllResult }
    /** Another limit for an order of which nothing is filled. */
    modifyOrder: { sends: { orderId: string; price: string }; gives: null }
  }
}
