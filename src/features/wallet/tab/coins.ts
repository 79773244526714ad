import { dec } from '@/lib/decimal'
import type { HeldCoin } from '@/money/balance/records'

export type Order = 'asc' | 'desc'

/** By value; coins of the same value stay as the platform lists them. */
export const sortCoins = (coins: HeldCoin[], order: Order): HeldCoin[] =>
  coins.toSorted((a, b) => (dec.compare(a.convertAmount, b.convertAmount) ?? 0) * (order === 'asc' ? 1 : -1))
