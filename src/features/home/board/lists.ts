import { $api, type ApiResponse, rowsOf } from '@/api'
import { type PageOfRows, type PagedList, usePagedList } from '@/kit/paged-list'
import { showRefusal } from '@/kit/refusal'
import type { StockMarket } from '@/lib/market-calendar'
import { type StockRow, toRankedRow, toStockRow } from '@/market/lists/shares'
import { sortFields } from '@/market/lists/sorting'
import { useSession } from '@/store/session'
import { type CoinRow, toCoinRow } from './rows'
import { coinOrder, shareOrder, type Sorting, sortRanking, type View, views } from './sorting'

type Answer<Result> = ApiResponse<Result> | undefined

/** The rows of an answer. A refusal is told to the user. */
export function read<Result, Row>(reply: Answer<Result>, rowsOf: (result: Result) => PageOfRows<Row>) {
  if (reply?.code === 200) return rowsOf(reply.result)
  if (reply) showRefusal(reply)
  return undefined
}

const whole = <Row>(rows: Row[]): PageOfRows<Row> => ({ rows, hasNext: false })

/** So many coins come at a time. */
export const coinPage = 15

export function useCoinList(sorting: () => Sorting): PagedList<CoinRow> {
  async function load(pageNum: number) {
    const body = { pageNum, pageSize: coinPage, ...coinOrder(sorting()) }
    return read(await $api.getCoinPriceList(body), ({ data, hasNext }) => ({
      rows: rowsOf(data).map(coin => toCoinRow(coin)),
      hasNext,
    }))
  }
  return usePagedList(load, coin => coin.code)
}

const loaders: Record<
  View,
  (market: StockMarket, sorting: Sorting, page: number) => Promise<PageOfRows<StockRow> | undefined>
> = {
  async favorite(market, sorting, pageNum) {
    if (!useSession().isLogin) return whole([])
    const body = { pageNum, pageSize: 10, market, ...sortFields(sorting) }
    return read(await $api.selfStockList(body), ({ data, hasNext }) => ({
      rows: rowsOf(data).map(stock => toStockRow(stock, market)),
      hasNext,
    }))
  },
  async hot(market, sorting) {
    const reply = await $api.getHotStock({ market, ...shareOrder(sorting) })
    return read(reply, stocks => whole(rowsOf(stocks).map(stock => toStockRow(stock, market))))
  },
  gainers: (...wanted) => loaders.hot(...wanted),
  losers: (...wanted) => loaders.hot(...wanted),
  async volume(market, sorting) {
    const reply = await $api.dealAmountRank({ market })
    return read(reply, stocks =>
      whole(
        sortRanking(
          rowsOf(stocks).map(stock => toRankedRow(stock, market)),
          sorting,
        ),
      ),
    )
  },
}

type ViewLists = Record<View, PagedList<StockRow>>

/** Every view keeps its own rows, so that it is there at once when the user comes back, and late answers find it. */
export function useShareLists(sorting: () => Sorting): Record<StockMarket, ViewLists> {
  const listOf = (market: StockMarket, view: View) =>
    usePagedList(
      page => loaders[view](market, sorting(), page),
      share => share.symbol,
    )
  const listsOf = (market: StockMarket) =>
    Object.fromEntries(views.map(view => [view, listOf(market, view)])) as ViewLists
  return { US: listsOf('US'), HK: listsOf('HK') }
}
