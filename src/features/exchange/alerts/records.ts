import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'

/** A price at which the user wants to be told. */
export interface PriceAlert {
  /**
   * Without it the alert can't be deleted, for nobody knows which one would go.
   * @also alertId, taskId
   * @told
   */
  id?: string
  targetPrice: Figure
}

declare module '@/api/operations' {
  interface Operations {
    /** `symbol` is the coin and the currency of the price in one word; the price rises to it (1) or falls to it (2). */
    addPriceAlert: { sends: { symbol: string; targetPrice: number; alertType: 1 | 2 }; gives: unknown }
    getPriceAlertList: {
      sends: { pageNum: number; pageSize: number; symbol: string }
      gives: PagedResult<PriceAlert>
    }
    deletePriceAlert: { sends: { taskId: string }; gives: null }
  }
}
