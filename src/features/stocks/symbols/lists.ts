import { ref } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { type PageOfRows, type PagedList, readPage, usePagedList } from '@/kit/paged-list'
import type { StockMarket } from '@/lib/market-calendar'
import type { ListedStock } from '@/market/lists/records'
import { type StockRow, toStockRow } from '@/market/lists/shares'
import { type Column, nextSorting, sortFields, type Sorting } from '@/market/lists/sorting'
import { useSession } from '@/store/session'

/** Shares of one market or of both. */
export type Scope = 'all' | StockMarket
export type Tab = 'favourites' | Scope

const tabs: Tab[] = ['favourites', 'all', 'US', 'HK']
const pageSize = 20
const sortingsKey = 'stockListSortStates'

const toRows = (page: PageOfRows<ListedStock> | undefined): PageOfRows<StockRow> | undefined =>
  page && { ...page, rows: page.rows.map(stock => toStockRow(stock, 'US')) }

const keyOf = ({ market, symbol }: StockRow) => `${market}:${symbol}`

async function findShares(scope: Scope, text: string, pageNum: number, isQuiet: boolean, sorting: Sorting = {}) {
  const market = scope === 'all' ? undefined : scope
  const body = { pageNum, pageSize, symbol: text, market, ...sortFields(sorting) }
  const operation = useSession().isLogin ? $api.stockList : $api.stockListWithoutLogin
  return toRows(readPage(await operation(body, { isQuiet }), isQuiet))
}

async function findFavourites(pageNum: number, isQuiet: boolean, sorting: Sorting) {
  const body = { pageNum, pageSize, ...sortFields(sorting) }
  return toRows(readPage(await $api.selfStockList(body, { isQuiet }), isQuiet))
}

/** Each tab has its own rows and its own order, which the phone remembers. */
export function useStockLists(shown: () => Tab) {
  const sortings = ref(storage.get<Partial<Record<Tab, Sorting>>>(sortingsKey) ?? {})
  const sortingOf = (tab: Tab) => sortings.value[tab] ?? {}

  const listOf = (tab: Tab): PagedList<StockRow> =>
    usePagedList(
      (page, isQuiet) =>
        tab === 'favourites'
          ? findFavourites(page, isQuiet, sortingOf(tab))
          : findShares(tab, '', page, isQuiet, sortingOf(tab)),
      keyOf,
      { of: () => sortingOf(tab), visitors: tab !== 'favourites', shown: () => shown() === tab, isSteady: true },
    )
  const lists = Object.fromEntries(tabs.map(tab => [tab, listOf(tab)])) as Record<Tab, PagedList<StockRow>>

  function sort(tab: Tab, column: Column): void {
    sortings.value = { ...sortings.value, [tab]: nextSorting(sortingOf(tab), column) }
    storage.set(sortingsKey, sortings.value)
  }

  return { lists, sort, sortingOf }
}

/** Shares by code or name; without a text the ones that most people look for. */
export function useStockSearch(scope: () => Scope, text: () => string) {
  return usePagedList((page, isQuiet) => findShares(scope(), text(), page, isQuiet), keyOf, {
    of: () => [scope(), text()],
    visitors: true,
    isSteady: true,
  })
}
