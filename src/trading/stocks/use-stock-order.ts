import { $api } from '@/api'
import type { StockMarket } from '@/lib/market-calendar'
import { useRecord } from '@/money/records/load-record'

/** One of the user's orders for shares, however it stands. */
export function useStockOrder(orderId: string, market: StockMarket) {
  return useRecord(async () => {
    const reply = await $api.stockorder({ orderId, queryType: 'history', market })
    if (reply?.code !== 200) return reply && { ...reply, result: null }
    return { ...reply, result: reply.result.data?.find(({ id }) => id === orderId) ?? null }
  })
}
