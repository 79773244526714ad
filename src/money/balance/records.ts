import type { Figure } from '@/lib/decimal'

/** The accounts that hold a user's money; bank accounts have ids of their own. */
export type AssetAccountType = 'FUNDS' | 'CONTRACT' | 'STOCK_US' | 'STOCK_HK'

/** What the user has of one coin in one account and can spend now. */
export interface AvailableBalance {
  symbol: string
  balance: Figure
  availableBalance: Figure
  /** The most that may leave, where it is less than the balance. */
  maxWithdrawalAmount: Figure
  /** Decimals of an amount. */
  precision: number
}

declare module '@/api/operations' {
  interface Operations {
    symbolAvailableBalance: { sends: { account: AssetAccountType; symbol: string }; gives: AvailableBalance }
  }
}
