import { $api } from '@/api'
import type { StockMarket } from '@/lib/market-calendar'
import { useRecord } from '@/money/records/load-record'
import { stockOrderStatus } from './records'

/** One of the user's orders for shares, however it stands. */
export function useStockOrder(orderId: string, market: StockMarket) {
  return useRecord(
    async options => {
      // The platform keeps open and past orders apart. One that ends meanwhile is found among the past ones.
      for (const queryType of ['current', 'history'] as const) {
        const reply = await $api.stockorder({ orderId, queryType, market, pageNum: 1, pageSize: 100 }, options)
        if (reply?.code !== 200) return reply && { ...reply, result: null }
        const order = reply.result.data.find(({ id }) => id === orderId)
        if (order) return { ...reply, result: order }
      }
      return { code: 200, msg: '', result: null }
    },
    ({ status }) => status === stockOrderStatus.open && 10_000,
  )
}
