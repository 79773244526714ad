/*
 * Two searches driven by a text getter, each giving a paged list. The coin search filters the rows
 * its list has loaded, so typing only recomputes `rows`. The share search sends the text to the
 * platform, so a change of text restarts its list.
 */
import { computed, watch } from 'vue'
import { $api, rowsOf } from '@/api'
import { usePagedList } from '@/kit/paged-list'
import type { StockMarket } from '@/lib/market-calendar'
import { debounce } from '@/lib/timing'
import { toStockRow } from '@/market/lists/shares'
import { useSession } from '@/store/session'
import { useCoinNames } from './coin-names'
import { read } from './lists'
import { type CoinRow, toCoinRow } from './rows'

/** Coins by code, or by name in any language. The platform can't search them, but there are few enough to have them all. */
export function useCoinSearch(text: () => string) {
  const list = usePagedList(
    async (pageNum, isQuiet) =>
      read(await $api.getCoinPriceList({ pageNum, pageSize: 200 }, { isQuiet }), isQuiet, ({ data, hasNext }) => ({
        rows: rowsOf(data).map(coin => toCoinRow(coin)),
        hasNext,
      })),
    coin => coin.code,
    { visitors: true },
  )
  const names = useCoinNames()
  // Not awaited: coins can be found by code at once, and by name as the names arrive.
  void names.loadAll()
  const wanted = computed(() => text().toLowerCase())
  // An empty text lets every coin through, because any string includes the empty one.
  const isWanted = ({ code }: CoinRow) =>
    [code, ...names.namesOf(code)].some(name => name.toLowerCase().includes(wanted.value))
  const rows = computed(() => list.rows.value.filter(isWanted))
  return { list, rows }
}

/** Shares by code or name. */
export function useShareSearch(market: StockMarket, text: () => string) {
  async function load(pageNum: number, isQuiet: boolean) {
    const body = { pageNum, pageSize: 20, market, symbol: text() }
    // Chosen on each load, so a list that is restarted after a login uses the operation for users.
    const operation = useSession().isLogin ? $api.stockList : $api.stockListWithoutLogin
    return read(await operation(body, { isQuiet }), isQuiet, ({ data, hasNext }) => ({
      rows: rowsOf(data).map(stock => toStockRow(stock, market)),
      hasNext,
    }))
  }
  const list = usePagedList(load, share => share.symbol, { visitors: true })
  // Debounced, so that letters typed in quick succession lead to one restart instead of one each.
  watch(
    text,
    debounce(() => list.restart(), 300),
  )
  return list
}
