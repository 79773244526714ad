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

/** The rows of an answer. A refusal is told to the user who has asked. */
export function read<Result, Row>(
  reply: Answer<Result>,
  isQuiet: boolean,
  rowsOf: (result: Result) => PageOfRows<Row>,
) {
  if (reply?.code === 200) return rowsOf(reply.result)
  if (reply && !isQuiet) showRefusal(reply)
  return undefined
}

const whole = <Row>(rows: Row[]): PageOfRows<Row> => ({ rows, hasNext: false })

/** So many coins come at a time. */
const coinPage = 15

export function useCoinList(sorting: () => Sorting, shown: () => boolean): PagedList<CoinRow> {
  async function load(pageNum: number, isQuiet: boolean) {
    const body = { pageNum, pageSize: coinPage, ...coinOrder(sorting()) }
    return read(await $api.getCoinPriceList(body, { isQuiet }), isQuiet, ({ data, hasNext }) => ({
      rows: rowsOf(data).map(coin => toCoinRow(coin)),
      hasNext,
    }))
  }
  return usePagedList(load, coin => coin.code, { visitors: true, shown, isSteady: true })
}

const loaders: Record<
  View,
  (market: StockMarket, sorting: Sorting, isQuiet: boolean, page: number) => Promise<PageOfRows<StockRow> | undefined>
> = {
  async favorite(market, sorting, isQuiet, pageNum) {
    if (!useSession().isLogin) return whole([])
    const body = { pageNum, pageSize: 10, market, ...sortFields(sorting) }
    return read(await $api.selfStockList(body, { isQuiet }), isQuiet, ({ data, hasNext }) => ({
      rows: rowsOf(data).map(stock => toStockRow(stock, market)),
      hasNext,
    }))
  },
  async hot(market, sorting, isQuiet) {
    const reply = await $api.getHotStock({ market, ...shareOrder(sorting) }, { isQuiet })
    return read(reply, isQuiet, stocks => whole(rowsOf(stocks).map(stock => toStockRow(stock, market))))
  },
  gainers: (...wanted) => loaders.hot(...wanted),
  losers: (...wanted) => loaders.hot(...wanted),
  async volume(market, sorting, isQuiet) {
    const reply = await $api.dealAmountRank({ market }, { isQuiet })
    return read(reply, isQuiet, stocks =>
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
export function useShareLists(
  sorting: () => Sorting,
  isShown: (market: StockMarket, view: View) => boolean,
): Record<StockMarket, ViewLists> {
  const listOf = (market: StockMarket, view: View) =>
    usePagedList(
      (page, isQuiet) => loaders[view](market, sorting(), isQuiet, page),
      share => share.symbol,
      { visitors: true, shown: () => isShown(market, view), isSteady: true },
    )
  const listsOf = (market: StockMarket) =>
    Object.fromEntries(views.map(view => [view, listOf(market, view)])) as ViewLists
  return { US: listsOf('US'), HK: listsOf('HK') }
}
