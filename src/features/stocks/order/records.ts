import type { Figure } from '@/lib/decimal'

declare module '@/api/operations' {
  interface Operations {
    /** What can be sold comes first, what open orders hold comes second; nothing when there is none. */
    getStockHoldSell: { sends: { symbol: string; market: string }; gives: { balance: Figure }[] }
    /** Tells the platform that somebody wanted to trade in an account of their own. */
    switchLog: { sends: { transferDirection: 'personal' }; gives: null }
  }
}
