import { $api } from '@/api'
import { useTakeBack } from '../../take-back'
import type { StockOrder } from '../records'
import { renewStockRows } from '../rows'

/** Lets open orders for shares wait for another price. */
export const useReprice = () =>
  useTakeBack<Pick<StockOrder, 'id'> & { price?: string }>(
    ({ id: orderId, price = '' }) => $api.modifyOrder({ orderId, price }),
    ({ id }) => id,
    ['ct.priceModifySuccess', 'stocks.priceUnknown'],
    renewStockRows,
  )
