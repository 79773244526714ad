import { $api } from '@/api'
import { useTakeBack } from '../../take-back'
import type { StockOrder } from '../records'
import { renewStockRows } from '../rows'

/** Cancels open orders for shares. Lists load anew, and so does what `changed` knows of. */
export const useCancelStockOrder = (changed?: () => unknown) =>
  useTakeBack<Pick<StockOrder, 'id'>>(
    ({ id }) => $api.stockcancel({ orderIds: [id] }),
    ({ id }) => id,
    ['ct.orderCancelSuccess', 'ct.cancelUnknown'],
    () => {
      renewStockRows()
      changed?.()
    },
  )
