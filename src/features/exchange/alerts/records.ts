import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'

/** A price at which the user wants to be told. */
export interface PriceAlert {
  /** Some of the platform's records name it `alertId` or `id`. */
  taskId?: string | number
  alertId?: string | number
  id?: string | number
  targetPrice: Figure
}

declare module '@/api/operations' {
  interface Operations {
    /** `symbol` is the coin and the currency of the price in one word; the price rises to it (1) or falls to it (2). */
    addPriceAlert: { sends: { symbol: string; targetPrice: string; alertType: 1 | 2 }; gives: unknown }
    getPriceAlertList: {
      sends: { pageNum: number; pageSize: number; symbol: string }
      gives: PagedResult<PriceAlert>
    }
    deletePriceAlert: { sends: { taskId: string }; gives: null }
  }
}
