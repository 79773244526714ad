import type { TextKey } from '@/i18n'
import { sortByKey } from '@/lib/lists'
import type { StockRow } from '@/market/lists/shares'
import { type Heading, marketHeadings, type Sorting as MarketSorting } from '@/market/lists/sorting'

export type Column = 'name' | 'price' | 'change' | 'amount'

export type Sorting = MarketSorting<Column>

export type View = 'favorite' | 'hot' | 'gainers' | 'losers' | 'volume'

export const views: View[] = ['favorite', 'hot', 'gainers', 'losers', 'volume']

export const viewNames: Record<View, TextKey> = {
  favorite: 'market.subTabs.favorite',
  hot: 'market.subTabs.hot',
  gainers: 'market.subTabs.gainers',
  losers: 'market.subTabs.losers',
  volume: 'market.subTabs.volume',
}

export const coinHeadings: Heading<Column>[] = [
  { column: 'name', label: 'market.table.name' },
  { column: 'price', label: 'market.table.latestPrice' },
  { column: 'change', label: 'market.table.dayChange' },
]

/** The ranking by amount tells that in place of the change. */
export const shareHeadings = (view: View): Heading<Column>[] =>
  marketHeadings.map(heading =>
    view === 'volume' && heading.column === 'change' ? { ...heading, label: 'market.table.volume' } : heading,
  )

/** The order in which a view of shares opens. In the ranking by amount the last column is the amount. */
export const shareSorting: Record<View, Sorting> = {
  favorite: {},
  hot: {},
  gainers: { column: 'change', order: 'desc' },
  losers: { column: 'change', order: 'asc' },
  volume: { column: 'change', order: 'desc' },
}

/** The order that a view of shares leaves for the coins. */
export const coinSorting: Record<View, Sorting> = {
  favorite: { column: 'price', order: 'desc' },
  hot: {},
  gainers: { column: 'change', order: 'desc' },
  losers: { column: 'change', order: 'asc' },
  volume: { column: 'amount', order: 'desc' },
}

const coinOrders: Record<Column, string> = {
  name: 'nameOrder',
  price: 'priceOrder',
  change: 'changeRateOrder',
  amount: 'amountOrder',
}

export const coinOrder = ({ column, order }: Sorting): Record<string, unknown> =>
  column ? { [coinOrders[column]]: order } : {}

export const shareOrder = ({ column, order }: Sorting): Record<string, unknown> =>
  column ? { [column === 'price' ? 'sortPrice' : 'sortChange']: order } : {}

/** Asked for another order, the platform would leave out some of the most traded ones. So it is made here. */
export function sortRanking(rows: StockRow[], { column, order }: Sorting): StockRow[] {
  return column ? sortByKey(rows, column === 'price' ? 'price' : 'amount', order) : rows
}
