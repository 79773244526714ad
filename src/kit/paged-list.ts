import { computed, ref, shallowRef } from 'vue'
import { type ApiResponse, type PagedResult, rowsOf } from '@/api'
import { showRefusal } from '@/kit/refusal'
import { useLatest } from './latest'

export interface PageOfRows<Row> {
  rows: Row[]
  hasNext: boolean
}

/** Loads one page of rows; nothing means that it failed. It is quiet when the user hasn't asked for it. */
export type LoadPage<Row> = (pageNum: number, isQuiet: boolean) => Promise<PageOfRows<Row> | undefined>

/** The page that an answer brings. A refusal is told, unless quietly, and leaves the page to another try. */
export function readPage<Row extends object>(
  reply: ApiResponse<PagedResult<Row> | null> | undefined,
  isQuiet = false,
): PageOfRows<Row> | undefined {
  if (reply?.code === 200) return { rows: rowsOf(reply.result), hasNext: Boolean(reply.result?.hasNext) }
  if (reply && !isQuiet) showRefusal(reply)
  return undefined
}

const unreadable = (error: unknown): undefined => void console.error(error)

/**
 * A list that grows page by page. A page counts once it has arrived, and a failure can be tried again.
 * While the next page is asked for, new rows at the top push known ones down into it: `keyOf` tells them, so that no row
 * stands there twice.
 */
export function usePagedList<Row>(load: LoadPage<Row>, keyOf: (row: Row) => unknown = row => row) {
  const rows = shallowRef<Row[]>([])
  const state = ref<'fresh' | 'loading' | 'ready' | 'failed'>('fresh')
  const hasNext = ref(true)
  const latest = useLatest()
  /** The page that is to come: the one after the rows on screen, or the one that failed. */
  let next = 1

  function append(more: Row[]): Row[] {
    const known = new Set(rows.value.map(keyOf))
    return [...rows.value, ...more.filter(row => !known.has(keyOf(row)))]
  }

  async function fetchPage(number: number, quietly = false): Promise<void> {
    if (!quietly) {
      state.value = 'loading'
      next = number
    }
    const reply = await latest(load(number, quietly).catch(unreadable))
    if (!reply) return
    if (!reply.answer) {
      state.value = quietly ? 'ready' : 'failed'
      return
    }
    rows.value = number === 1 ? reply.answer.rows : append(reply.answer.rows)
    hasNext.value = reply.answer.hasNext
    next = number + 1
    state.value = 'ready'
  }

  return {
    rows,
    state,
    hasNext,
    isEmpty: computed(() => state.value === 'ready' && rows.value.length === 0),
    /** Starts anew from the first page; the rows on screen stay until it has arrived. */
    reload: () => fetchPage(1),
    /** The same without a sign of it: should it fail, the rows on screen simply stay. */
    renew: () => fetchPage(1, rows.value.length > 0),
    /** Forgets the rows at once, for another filter or account. */
    restart() {
      rows.value = []
      hasNext.value = true
      return fetchPage(1)
    },
    /** The next page, or the one that failed again. */
    async loadMore() {
      if (state.value === 'failed' || (state.value !== 'loading' && hasNext.value)) await fetchPage(next)
    },
  }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>
