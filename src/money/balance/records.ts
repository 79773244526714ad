import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'

/** The accounts that hold a user's money; bank accounts have ids of their own. */
export type AssetAccountType = 'FUNDS' | 'CONTRACT' | 'STOCK_US' | 'STOCK_HK'

/**
 * What the user has of one coin in one account and can spend now.
 * @told
 */
export interface AvailableBalance {
  balance: Figure
  availableBalance?: Figure
  /** The most that may leave, where it is less than the balance. */
  maxWithdrawalAmount?: Figure
  /** Decimals of an amount. */
  precision?: number
}

export interface Coin {
  symbol: string
  icon: string
  /** A currency and not a coin. */
  fiat?: boolean
}

/** How much of a coin lies in an account, and what that is worth in the currency that was asked for. */
export interface HeldCoin extends Coin {
  balance: Figure
  convertAmount: Figure
  /**
   * Its part of the account's worth, a fraction of 1.
   * @told
   */
  percent?: Figure
  /** What can be spent now, and what is set aside, where the list tells them apart. */
  availableBalance?: Figure
  freezeBalance?: Figure
}

/** A coin of an account, as the lists of balances give it. */
export interface BalanceRow extends Coin {
  availableBalance: Figure
  /**
   * What is set aside for orders, withdrawals and the like.
   * @also frozenBalance
   */
  freezeBalance?: Figure
  /**
   * Both together.
   * @also totalBalance
   */
  balance?: Figure
  /** All of it, in the currency that was asked for. */
  convertBalance: Figure
  /**
   * Its part of the account's worth, a fraction of 1.
   * @told
   */
  percent?: Figure
  /** A currency and not a coin. */
  isFiat?: boolean
}

/** The same of the one coin that was asked for. */
export type CoinParts = Pick<BalanceRow, 'availableBalance' | 'freezeBalance'> & Partial<Coin>

export interface BalanceQuery {
  account: AssetAccountType
  pageNum: number
  pageSize: number
  convertCoin: string
  /** Also the coins of which the user has none. */
  showZero?: boolean
  /** Only currencies, or only coins. */
  fiat?: boolean | 0 | 1
}

declare module '@/api/operations' {
  interface Operations {
    symbolBalanceNewList: { sends: BalanceQuery; gives: PagedResult<BalanceRow> }
    assetCoinBalanceList: { sends: BalanceQuery & { symbol?: string }; gives: PagedResult<HeldCoin> }
    /** Only the row of one coin, which needn't name it, and none when the user has nothing of it. */
    symbolBalanceNewListBySymbol: {
      sends: { account: AssetAccountType; convertCoin: string; symbol: string }
      gives: PagedResult<CoinParts>
    }
    /** The coins and currencies in an account. */
    getsymbolBalanceListPaged: { sends: { account: AssetAccountType }; gives: PagedResult<BalanceRow> }
    symbolAvailableBalance: { sends: { account: AssetAccountType; symbol: string }; gives: AvailableBalance | null }
  }
}
