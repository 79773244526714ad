export type Column = 'price' | 'change'

export interface Sorting {
  column?: Column
  order?: 'asc' | 'desc'
}

/** A column goes through rising, falling and unsorted; another one starts rising. */
export function nextSorting({ column, order }: Sorting, tapped: Column): Sorting {
  if (column !== tapped) return { column: tapped, order: 'asc' }
  return order === 'asc' ? { column, order: 'desc' } : {}
}

/** What the platform is told of it. */
export function sortFields({ column, order }: Sorting) {
  return column ? ({ sortBy: column === 'price' ? 'lastPrice' : 'rait', sortOrder: order } as const) : {}
}
