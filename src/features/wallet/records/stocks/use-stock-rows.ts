import type { ApiResponse, PagedResult, RequestOptions } from '@/api'
import { onPullDown } from '@/host/page'
import { useCatchUp } from '@/kit/catch-up'
import { useRepeated } from '@/kit/repeat'
import { readPage, usePagedList } from '@/kit/paged-list'
import type { StockMarket } from '@/lib/market-calendar'
import { forThisLogin } from '@/store/session'

const pageSize = 20

interface Question {
  pageNum: number
  pageSize: number
  market: StockMarket
}

/** One of the lists of a stock account, loaded page by page. */
export function useStockRows<Row extends object>(
  market: StockMarket,
  ask: (question: Question, options: RequestOptions) => Promise<ApiResponse<PagedResult<Row>> | undefined>,
  keyOf: (row: Row) => unknown,
) {
  const list = usePagedList<Row>(
    async (pageNum, isQuiet) => readPage(await forThisLogin(ask({ pageNum, pageSize, market }, { isQuiet })), isQuiet),
    keyOf,
  )
  void list.reload()
  useCatchUp(list.renew)
  onPullDown(list.renew)
  // Prices move and orders are filled. A longer list would lose its further pages under the user's eyes.
  const isOnePage = () => list.state.value === 'ready' && !list.hasNext.value && list.rows.value.length <= pageSize
  useRepeated(() => (isOnePage() && !list.isEmpty.value ? list.renew() : undefined), 10_000)
  return list
}
