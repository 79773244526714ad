import { dec } from '@/lib/decimal'
import type { BalanceRow } from '@/money/balance/records'

/** The coin of which the user has most, to be swapped into USDT. Only what is there now counts. */
export function findSwapCoin(rows: BalanceRow[]): { symbol: string; balance: string } | undefined {
  let found: { symbol: string; balance: string } | undefined
  for (const { symbol, balance, fiat, isFiat } of rows) {
    const plain = dec.plain(balance)
    if (!plain || symbol === 'USDT' || fiat || isFiat) continue
    if (dec.compare(plain, found?.balance ?? 0) === 1) found = { symbol, balance: plain }
  }
  return found
}
