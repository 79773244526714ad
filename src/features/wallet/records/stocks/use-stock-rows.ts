import type { ApiResponse, PagedResult } from '@/api'
import { onPullDown } from '@/host/page'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import type { StockMarket } from '@/lib/market-calendar'
import { forThisLogin } from '@/store/session'

interface Question {
  pageNum: number
  pageSize: number
  market: StockMarket
}

/** One of the lists of a stock account, loaded page by page. */
export function useStockRows<Row extends object>(
  market: StockMarket,
  ask: (question: Question) => Promise<ApiResponse<PagedResult<Row>> | undefined>,
  keyOf: (row: Row) => unknown,
) {
  const list = usePagedList<Row>(
    async pageNum => readPage(await forThisLogin(ask({ pageNum, pageSize: 20, market }))),
    keyOf,
  )
  void list.reload()
  useCatchUp(list.renew)
  onPullDown(list.renew)
  return list
}
