import type { Figure } from '@/lib/decimal'

declare module '@/api/operations' {
  interface Operations {
    /** Of one stock, or of all; what is held by an open order can't be sold. */
    getStockHoldSell: { sends: { symbol: string; market: string }; gives: { balance: Figure }[] }
  }
}
