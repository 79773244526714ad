import type { Figure } from '@/lib/decimal'

/**
 * One of the user's bank accounts.
 * @told
 */
export interface BankAccount {
  accountId: string
  accountNumber: string
  /** What the bank calls its owner. */
  customerId?: string
  /**
   * Its currency, such as "USD".
   * @also assetTypeId
   */
  coin: string
  /** What the user calls it; empty until there is a name. */
  remark: string
  /** The holder. */
  accountName?: string
  /** @also alias */
  name?: string
  /** With what is held back. */
  balance?: Figure
  availableBalance: Figure
  /** What is available, in the currency that was asked for. */
  convertBalance?: Figure
  /** Marks the account that was opened first. */
  isDefault?: boolean
  /** 0 the user's own, 1 one that the bank keeps for the balance of many. */
  accountType?: 0 | 1
  /** What comes in is turned into this coin at once. */
  isAuto?: boolean
  autoCoin?: 'USDT' | 'USDC' | ''
  /** Limits of one conversion from or into it, where there are any. */
  minimum?: Figure
  maximum?: Figure
}

declare module '@/api/operations' {
  interface Operations {
    /** All accounts, those of one currency, or the one of a number. */
    getAccountInfo: {
      sends: {
        coinId?: string
        accountNumber?: string
        convertCoin?: string
        accountType?: 0 | 1
        /** Of another user only how many there are. */
        uid?: string
      }
      gives: BankAccount[]
    }
    /** What is in all bank accounts together. */
    totalBalance: { sends: { convertCoin: string }; gives: { amount: Figure } | null }
  }
}
