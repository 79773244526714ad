import { computed, ref, shallowRef } from 'vue'
import { useLatest } from './latest'

export interface PageOfRows<Row> {
  rows: Row[]
  hasNext: boolean
}

/** Loads one page of rows; nothing means that it failed. */
export type LoadPage<Row> = (pageNum: number) => Promise<PageOfRows<Row> | undefined>

/** A list that grows page by page. The page number rises when a page has arrived, and a failure can be tried again. */
export function usePagedList<Row>(load: LoadPage<Row>) {
  const rows = shallowRef<Row[]>([])
  const state = ref<'fresh' | 'loading' | 'ready' | 'failed'>('fresh')
  const hasNext = ref(true)
  const latest = useLatest()
  let pageNum = 0

  async function fetchPage(number: number, quietly = false): Promise<void> {
    if (!quietly) state.value = 'loading'
    const reply = await latest(load(number))
    if (!reply) return
    if (!reply.answer) {
      state.value = quietly ? 'ready' : 'failed'
      return
    }
    rows.value = number === 1 ? reply.answer.rows : [...rows.value, ...reply.answer.rows]
    hasNext.value = reply.answer.hasNext
    pageNum = number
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
      pageNum = 0
      hasNext.value = true
      return fetchPage(1)
    },
    async loadMore() {
      if (state.value !== 'loading' && hasNext.value) await fetchPage(pageNum + 1)
    },
  }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>
