import { watch } from 'vue'
import type { ApiResponse, PagedResult, RequestOptions } from '@/api'
import { readPage, usePagedList } from '@/kit/paged-list'
import { useStock } from '@/market/stocks/stock'

const pageSize = 20

type Ask<Row> = (
  page: { pageNum: number; pageSize: number },
  options: RequestOptions,
) => Promise<ApiResponse<PagedResult<Row>> | undefined>

/** An order may have changed: all lists of the user's shares and orders, and the order form, load anew. */
export const renewStockRows = (): void => void (useStock().orderChange = { at: Date.now() })

/** One of the lists about the user's shares, loaded page by page. It begins anew when `filter` changes. */
export function useStockRows<Row extends object>(
  ask: Ask<Row>,
  keyOf: (row: Row) => unknown,
  filter: () => unknown = () => undefined,
) {
  const list = usePagedList<Row>(
    async (pageNum, isQuiet) => readPage(await ask({ pageNum, pageSize }, { isQuiet }), isQuiet),
    keyOf,
    // Prices move and orders are filled.
    { of: () => [filter()], every: rows => rows.length > 0 && 10_000 },
  )
  watch(() => useStock().orderChange, list.renew)
  return list
}
