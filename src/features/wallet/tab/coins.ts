import { amountText, fixedText } from '@/lib/amounts'
import { currencyDecimals } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import type { HeldCoin } from './records'

export type Order = 'asc' | 'desc'

/** By value; coins of the same value stay as the platform lists them. */
export const sortCoins = (coins: HeldCoin[], order: Order): HeldCoin[] =>
  coins.toSorted((a, b) => (dec.compare(a.convertAmount, b.convertAmount) ?? 0) * (order === 'asc' ? 1 : -1))

/** As much as there is, with the decimals of its own coin. */
export function balanceText({ symbol, balance }: HeldCoin): string {
  const decimals = currencyDecimals(symbol)
  return decimals === undefined ? amountText(balance) : fixedText(balance, decimals)
}
