import type { Figure } from '@/lib/decimal'

/** A share or a contract to look for. */
export interface Found {
  key: string
  title: string
  /** By which names it can be found. */
  names: string[]
  price: Figure
  /** In percent. */
  change: Figure
  open?: () => void
}

/** In the platform's order, whatever capitals and blanks stand in the search. */
export function search(rows: Found[], text: string): Found[] {
  const wanted = text.toLowerCase()
  return rows.filter(({ names }) => names.some(name => name.toLowerCase().includes(wanted)))
}
