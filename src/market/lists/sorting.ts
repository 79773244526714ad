import type { TextKey } from '@/i18n'

export type Column = 'price' | 'change'

export interface Sorting<Of extends string = Column> {
  column?: Of
  order?: 'asc' | 'desc'
}

export interface Heading<Of extends string = Column> {
  column: Of
  /** Key of its name. */
  label: TextKey
}

/** The columns that every market list has. */
export const marketHeadings: Heading[] = [
  { column: 'price', label: 'market.table.latestPrice' },
  { column: 'change', label: 'market.table.change' },
]

/** A column goes through falling, rising and unsorted; another one starts falling. */
export function nextSorting<Of extends string>({ column, order }: Sorting<Of>, tapped: Of): Sorting<Of> {
  if (column !== tapped) return { column: tapped, order: 'desc' }
  return order === 'desc' ? { column, order: 'asc' } : {}
}

/** What the platform is told of it. */
export function sortFields({ column, order }: Sorting<string>) {
  return column ? ({ sortBy: column === 'price' ? 'lastPrice' : 'rait', sortOrder: order } as const) : {}
}
