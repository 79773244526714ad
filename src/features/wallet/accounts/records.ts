import type { Figure } from '@/lib/decimal'

declare module '@/api/operations' {
  interface Operations {
    /** Of all open positions in contracts. */
    unrealizedProfit: { sends: { convertCoin: string }; gives: { convertAmount?: Figure } | null }
  }
}
