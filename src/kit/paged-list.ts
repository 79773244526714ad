import { computed, ref, shallowRef } from 'vue'
import { type ApiResponse, type PagedResult, rowsOf } from '@/api'
import { showRefusal } from '@/kit/refusal'
import { useSession } from '@/store/session'
import { type Occasions, useRenewal } from './renewal'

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

/**
 * A longer list asks by itself only for so many pages, the first one and the last ones, and no row comes or goes: who has
 * scrolled so far looks for something there, and the platform isn't asked for more than somebody reads.
 */
const longest = 3

interface Options<Row> extends Occasions<unknown, Row[]> {
  /** New rows come below the known ones, for rows that a tap can do something to: none is pushed from under a finger. */
  isSteady?: boolean
}

/**
 * A list that grows page by page. A page counts once it has arrived, and a failure can be tried again. What is on screen
 * is asked for again by itself (`renewal.ts`); who comes to it or pulls it down sees it as the platform tells it.
 * While the next page is asked for, new rows at the top push known ones down into it: `keyOf` tells them, so that no row
 * stands there twice.
 */
export function usePagedList<Row>(
  load: LoadPage<Row>,
  keyOf: (row: Row) => unknown = row => row,
  { isSteady = false, ...occasions }: Options<NoInfer<Row>> = {},
) {
  const rows = shallowRef<Row[]>([])
  const state = ref<'fresh' | 'loading' | 'ready' | 'failed'>('fresh')
  const hasNext = ref(true)
  const total = ref<number>()
  /** The page that is to come: the one after the rows on screen, or the one that failed. */
  let next = 1
  /** The user wants to see it as it is now. The answer may fail, or give way to the next page. */
  let isAwaited = false

  const renewal = useRenewal<unknown, Row[]>(occasions, {
    ask(isWanted): unknown {
      if (state.value === 'fresh') return fetchPage(1)
      if (state.value === 'failed') return fetchPage(next, true)
      if (isWanted || isAwaited) return fetchAgain(asTold)
      return fetchAgain(next - 1 > longest ? inPlace : steadily)
    },
    known: () => rows.value,
    forget,
  })

  function join(known: Row[], more: Row[]): Row[] {
    const keys = new Set(known.map(keyOf))
    return [...known, ...more.filter(row => !keys.has(keyOf(row)))]
  }

  const foundIn = (renewed: Row[]) => new Map(renewed.map(row => [keyOf(row), row]))

  /** What becomes of the rows on screen when they come again: for a user who wants to see them, all is new. */
  const asTold = (renewed: Row[]): Row[] => renewed

  /** After a change, ended rows go and new ones come, though none under a finger. */
  function steadily(renewed: Row[]): Row[] {
    if (!isSteady) return renewed
    const found = foundIn(renewed)
    const known = rows.value.flatMap(row => found.get(keyOf(row)) ?? [])
    return join(known, renewed)
  }

  /** No row comes or goes. */
  function inPlace(renewed: Row[]): Row[] {
    const found = foundIn(renewed)
    return rows.value.map(row => found.get(keyOf(row)) ?? row)
  }

  function show(shown: Row[], page: PageOfRows<Row>, number: number): true {
    rows.value = shown
    hasNext.value = page.hasNext
    total.value = page.total
    next = number + 1
    state.value = 'ready'
    return true
  }

  function fetchPage(number: number, isQuiet = false): Promise<void> {
    if (!isQuiet) state.value = 'loading'
    next = number
    return renewal.ask(load(number, isQuiet), {
      about: `page ${number}`,
      take: page =>
        page !== undefined && show(number === 1 ? steadily(page.rows) : join(rows.value, page.rows), page, number),
      fail: () => (state.value = 'failed'),
    })
  }

  /** All pages on screen at once, so that the user keeps the row that they are looking at, or only some of them. */
  function fetchAgain(arrange: (renewed: Row[]) => Row[]): Promise<void> {
    const all = Math.max(1, next - 1)
    const pageNumbers = Array.from({ length: all }, (_, index) => index + 1)
    const numbers = arrange === inPlace ? [1, ...pageNumbers.slice(1 - longest)] : pageNumbers
    isAwaited ||= arrange === asTold
    return renewal.ask(Promise.all(numbers.map(number => load(number, true))), {
      about: `${all} pages`,
      take(answers) {
        const pages = answers.filter(page => page !== undefined)
        const last = pages.at(-1)
        if (!last || pages.length < numbers.length) return false
        if (arrange === asTold) isAwaited = false
        return show(arrange(pages.map(page => page.rows).reduce((known, more) => join(known, more))), last, all)
      },
      fail: () => (state.value = 'ready'),
    })
  }

  const askQuietly = (arrange: (renewed: Row[]) => Row[]) =>
    rows.value.length || state.value === 'ready' ? fetchAgain(arrange) : fetchPage(1)

  function forget(): void {
    // Who isn't signed in has no rows.
    const hasRows = occasions.visitors || useSession().isLogin
    rows.value = []
    hasNext.value = hasRows
    total.value = undefined
    next = 1
    isAwaited = false
    state.value = hasRows ? 'fresh' : 'ready'
  }
  renewal.begin(() => fetchPage(1))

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
    renew: () => askQuietly(steadily),
    /** The same for a user who wants to see it as it is now: no row keeps its place. */
    refresh: () => askQuietly(asTold),
    /** Forgets the rows at once, for another filter or account. */
    restart() {
      forget()
      return fetchPage(1)
    },
    /** The next page, or the one that failed again. */
    async loadMore() {
      if (state.value !== 'failed' && (state.value === 'loading' || !hasNext.value)) return
      await fetchPage(next)
      if (isAwaited && state.value === 'ready') await fetchAgain(asTold)
    },
  }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>
