import type { TextKey } from '@/i18n'
import { sortByKey } from '@/lib/lists'
import type { StockRow } from '@/market/lists/shares'

export type Column = 'name' | 'price' | 'change' | 'amount'

export interface Sorting {
  column?: Column
  order?: 'asc' | 'desc'
}

/** A column goes through falling, rising and unsorted; another one starts falling. */
export function nextSorting({ column, order }: Sorting, tapped: Column): Sorting {
  if (column !== tapped) return { column: tapped, order: 'desc' }
  return order === 'desc' ? { column, order: 'asc' } : {}
}

export type View = 'favorite' | 'hot' | 'gainers' | 'losers' | 'volume'

export const views: View[] = ['favorite', 'hot', 'gainers', 'losers', 'volume']

export const viewNames: Record<View, TextKey> = {
  favorite: 'market.subTabs.favorite',
  hot: 'market.subTabs.hot',
  gainers: 'market.subTabs.gainers',
  losers: 'market.subTabs.losers',
  volume: 'market.subTabs.volume',
}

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

export const favouriteOrder = ({ column, order }: Sorting): Record<string, unknown> =>
  column ? { sortBy: column === 'price' ? 'lastPrice' : 'rait', sortOrder: order } : {}

/** Asked for another order, the platform would leave out some of the most traded ones. So it is made here. */
export function sortRanking(rows: StockRow[], { column, order }: Sorting): StockRow[] {
  return column ? sortByKey(rows, column === 'price' ? 'price' : 'amount', order) : rows
}
