import { $api } from '@/api'
import { forThisLogin } from '@/store/session'

/** How many holdings and open orders the user has in both markets; nothing while that isn't known. */
export async function countStockBusiness(): Promise<{ holdings: number; orders: number } | undefined> {
  const page = { pageNum: 1, pageSize: 1 }
  const [holdings, orders] = await Promise.all([
    forThisLogin($api.stockhold(page)),
    forThisLogin($api.stockorder({ ...page, queryType: 'current' })),
  ])
  if (holdings?.code !== 200 || orders?.code !== 200) return undefined
  return { holdings: Number(holdings.result.total), orders: Number(orders.result.total) }
}
