import { dec, type Figure } from '@/lib/decimal'

/** A limit keeps its number of decimals, which says in which steps the price moves. */
export const decimalsOf = (price: Figure): number => {
  const text = String(price ?? '')
  return text ? (text.split('.')[1]?.length ?? 0) : 2
}

/** The price one step up or down, and never below nothing. */
export function stepPrice(price: string, direction: 1 | -1, decimals: number): string {
  const step = dec.div(direction, 10 ** decimals)
  return dec.max(dec.round(dec.add(price || 0, step), decimals), 0) ?? price
}
