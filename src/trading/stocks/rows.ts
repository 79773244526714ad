import { watch } from 'vue'
import type { ApiResponse, PagedResult, RequestOptions } from '@/api'
import { onPullDown } from '@/host/page'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import { useRepeated } from '@/kit/repeat'
import { forThisLogin, useSession } from '@/store/session'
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
  const session = useSession()
  const list = usePagedList<Row>(async (pageNum, isQuiet) => {
    if (!session.isLogin) return { rows: [], hasNext: false, total: 0 }
    return readPage(await forThisLogin(ask({ pageNum, pageSize }, { isQuiet })), isQuiet)
  }, keyOf)
  watch([() => session.isLogin, filter], list.restart, { immediate: true })
  watch(() => useStock().orderChange, list.renew)
  useCatchUp(list.renew)
  onPullDown(list.renew)
  // Prices move and orders are filled.
  const isAtRest = () => list.state.value === 'ready' && !list.isEmpty.value
  useRepeated(() => (isAtRest() ? list.renew() : undefined), 10_000)
  return list
}
