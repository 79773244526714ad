import { ref, watch } from 'vue'
import type { ApiResponse, PagedResult, RequestOptions } from '@/api'
import { onPullDown } from '@/host/page'
import { useCatchUp } from '@/kit/catch-up'
import { readPage, usePagedList } from '@/kit/paged-list'
import { useRepeated } from '@/kit/repeat'
import { forThisLogin, useSession } from '@/store/session'

const pageSize = 20

type Ask<Row> = (
  page: { pageNum: number; pageSize: number },
  options: RequestOptions,
) => Promise<ApiResponse<PagedResult<Row>> | undefined>

/** One of the lists about the user's shares, loaded page by page. It begins anew when `filter` changes. */
export function useStockRows<Row extends object>(
  ask: Ask<Row>,
  keyOf: (row: Row) => unknown,
  filter: () => unknown = () => undefined,
) {
  const session = useSession()
  /** How many rows the platform has, also on pages that aren't loaded. */
  const total = ref<number>()
  const list = usePagedList<Row>(async (pageNum, isQuiet) => {
    if (!session.isLogin) return { rows: [], hasNext: false }
    const reply = await forThisLogin(ask({ pageNum, pageSize }, { isQuiet }))
    if (reply?.code === 200) total.value = Number(reply.result?.total)
    return readPage(reply, isQuiet)
  }, keyOf)
  watch(
    [() => session.isLogin, filter],
    () => {
      total.value = undefined
      void list.restart()
    },
    { immediate: true },
  )
  useCatchUp(list.renew)
  onPullDown(list.renew)
  // Prices move and orders are filled. A longer list would lose its further pages under the user's eyes.
  const isOnePage = () => list.state.value === 'ready' && !list.hasNext.value && list.rows.value.length <= pageSize
  useRepeated(() => (isOnePage() && !list.isEmpty.value ? list.renew() : undefined), 10_000)
  return { ...list, total }
}

export type StockRows<Row> = ReturnType<typeof useStockRows<Row & object>>
