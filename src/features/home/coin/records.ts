import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'

/** A movement of one coin; positive when it came in. */
export interface Transaction {
  id: string | number
  type?: string
  amount: Figure
  symbol: string
  /** In seconds since 1970. */
  createAt: number
  /** 1 accepted, 2 under way, 3 done, 4 failed, 5 being looked at. */
  status?: number
}

export interface PricePoint {
  /** In seconds since 1970. */
  crateAt: number
  price: number
}

declare module '@/api/operations' {
  interface Operations {
    getTransactionPaged: {
      sends: {
        pageNum: number
        pageSize: number
        symbol: string
        type: string
        createAtStart?: number
        createAtEnd?: number
      }
      gives: PagedResult<Transaction>
    }
    /** The newest point comes first. */
    priceLine: {
      sends: { pageNum: number; fromCoin: string; toCoin: string; priceLineType: string }
      gives: PricePoint[]
    }
    existCoinPair: { sends: { coin0: string; coin1: string }; gives: { isTradable?: string } | null }
  }
}
