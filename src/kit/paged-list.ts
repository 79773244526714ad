import { computed, ref, shallowRef } from 'vue'
import { type ApiResponse, type PagedResult, rowsOf } from '@/api'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin } from '@/store/session'
import { useLatest } from './latest'

export interface PageOfRows<Row> {
  rows: Row[]
  hasNext: boolean
  /** Of all pages together, where the platform counts them. */
  total?: number
}

/** Loads one page of rows; nothing means that it failed. It is quiet when the user hasn't asked for it. */
export type LoadPage<Row> = (pageNum: number, isQuiet: boolean) => Promise<PageOfRows<Row> | undefined>

/** The page that an answer brings. A refusal is told, unless quietly, and leaves the page to another try. */
export function readPage<Row extends object>(
  reply: ApiResponse<PagedResult<Row> | null> | undefined,
  isQuiet = false,
): PageOfRows<Row> | undefined {
  if (reply?.code === 200) {
    const { hasNext, total } = reply.result ?? {}
    return { rows: rowsOf(reply.result), hasNext: Boolean(hasNext), total }
  }
  if (reply && !isQuiet) showRefusal(reply)
  return undefined
}

/** After so long without an answer the list says that it has failed; the answer still counts when it comes. */
const patience = 10_000

const unreadable = (error: unknown): undefined => void console.error(error)

/**
 * A list that grows page by page. A page counts once it has arrived, and a failure can be tried again.
 * While the next page is asked for, new rows at the top push known ones down into it: `keyOf` tells them, so that no row
 * stands there twice. With `isSteady` new rows come below the known ones, for rows that a tap can do something to: none
 * is pushed away from under a finger.
 */
export function usePagedList<Row>(
  load: LoadPage<Row>,
  keyOf: (row: Row) => unknown = row => row,
  { isSteady = false } = {},
) {
  const rows = shallowRef<Row[]>([])
  const state = ref<'fresh' | 'loading' | 'ready' | 'failed'>('fresh')
  const hasNext = ref(true)
  const total = ref<number>()
  const latest = useLatest()
  /** The page that is to come: the one after the rows on screen, or the one that failed. */
  let next = 1
  let timer: ReturnType<typeof setTimeout> | undefined

  function join(known: Row[], more: Row[]): Row[] {
    const keys = new Set(known.map(keyOf))
    return [...known, ...more.filter(row => !keys.has(keyOf(row)))]
  }

  function inPlace(renewed: Row[]): Row[] {
    if (!isSteady) return renewed
    const places = new Map(rows.value.map((row, place) => [keyOf(row), place]))
    const placeOf = (row: Row) => places.get(keyOf(row)) ?? places.size
    return renewed.toSorted((one, other) => placeOf(one) - placeOf(other))
  }

  async function fetchPage(number: number): Promise<void> {
    state.value = 'loading'
    next = number
    clearTimeout(timer)
    timer = setTimeout(() => (state.value = 'failed'), patience)
    const reply = await latest(forThisLogin(load(number, false).catch(unreadable)))
    if (!reply) return
    clearTimeout(timer)
    if (!reply.answer) {
      state.value = 'failed'
      return
    }
    rows.value = number === 1 ? inPlace(reply.answer.rows) : join(rows.value, reply.answer.rows)
    hasNext.value = reply.answer.hasNext
    total.value = reply.answer.total
    next = number + 1
    state.value = 'ready'
  }

  /** All pages on screen at once, so that the user keeps the row that they are looking at. */
  async function fetchAgain(): Promise<void> {
    const numbers = Array.from({ length: Math.max(1, next - 1) }, (_, index) => index + 1)
    const reply = await latest(forThisLogin(Promise.all(numbers.map(number => load(number, true).catch(unreadable)))))
    if (!reply) return
    clearTimeout(timer)
    const pages = (reply.answer ?? []).filter(page => page !== undefined)
    const last = pages.at(-1)
    if (last && pages.length === numbers.length) {
      rows.value = inPlace(pages.map(page => page.rows).reduce((known, more) => join(known, more)))
      hasNext.value = last.hasNext
      total.value = last.total
      next = numbers.length + 1
    }
    state.value = 'ready'
  }

  function forget(): void {
    rows.value = []
    hasNext.value = true
    total.value = undefined
    next = 1
  }
  return {
    rows,
    state,
    hasNext,
    /** How many rows there are, also on pages that aren't loaded; unknown where the platform doesn't say. */
    total,
    isEmpty: computed(() => state.value === 'ready' && rows.value.length === 0),
    /** Starts anew from the first page; the rows on screen stay until it has arrived. */
    reload: () => fetchPage(1),
    /** All pages that are on screen, without a sign of it: should it fail, the rows on screen simply stay. */
    renew: () => (rows.value.length || state.value === 'ready' ? fetchAgain() : fetchPage(1)),
    /** Forgets the rows at once, for another filter or account. */
    restart() {
      forget()
      return fetchPage(1)
    },
    /** The next page, or the one that failed again. */
    async loadMore() {
      if (state.value === 'failed' || (state.value !== 'loading' && hasNext.value)) await fetchPage(next)
    },
  }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>
