import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'

/** The least that may come in, with its coin; nothing where there is no limit. Even the smallest one is more than zero. */
export function leastText(least: Figure, symbol: string): string | undefined {
  if (!dec.isPositive(least)) return undefined
  const text = amountText(least)
  return `${text === '0' ? '0.00000001' : text} ${symbol}`
}
