import { computed, watch } from 'vue'
import { $api, type PagedResult, rowsOf } from '@/api'
import { usePagedList } from '@/kit/paged-list'
import type { StockMarket } from '@/lib/market-calendar'
import { debounce } from '@/lib/timing'
import { useSession } from '@/store/session'
import { read } from './lists'
import { type ListedStock, type PricedCoin, toCoinRow, toStockRow } from './rows'

/** The platform can't search coins, but there are few enough to have them all. */
export function useCoinSearch(text: () => string) {
  const list = usePagedList(async pageNum =>
    read(await $api.getCoinPriceList<PagedResult<PricedCoin>>({ pageNum, pageSize: 200 }), ({ data, hasNext }) => ({
      rows: rowsOf(data).map(coin => toCoinRow(coin)),
      hasNext,
    })),
  )
  void list.reload()
  const rows = computed(() => list.rows.value.filter(({ code }) => code.includes(text().toUpperCase())))
  return { list, rows }
}

/** Shares by code or name. */
export function useShareSearch(market: StockMarket, text: () => string) {
  async function load(pageNum: number) {
    const body = { pageNum, pageSize: 20, market, symbol: text() }
    const reply = useSession().isLogin
      ? await $api.stockList<PagedResult<ListedStock>>(body)
      : await $api.stockListWithoutLogin<PagedResult<ListedStock>>(body)
    return read(reply, ({ data, hasNext }) => ({ rows: rowsOf(data).map(stock => toStockRow(stock, market)), hasNext }))
  }
  const list = usePagedList(load, share => share.symbol)
  void list.reload()
  watch(
    text,
    debounce(() => list.restart(), 300),
  )
  return list
}
