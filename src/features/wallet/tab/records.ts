import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { HeldCoin } from '@/money/balance/records'

/** What lies in one of the user's accounts, in the currency that was asked for. */
export interface AccountTotal {
  /** FUND_ALL, CONTRACT_COIN_ALL or STOCK_ALL. */
  accountTypeChartEnums: string
  amount: Figure
}

declare module '@/api/operations' {
  interface Operations {
    accountNewChart: { sends: { convertCoin: string }; gives: AccountTotal[] | null }
    fastAssetCoinBalanceList: {
      sends: {
        account: 'FUNDS'
        pageNum: number
        pageSize: number
        convertCoin: string
        /** Text to search for; empty for all. */
        symbol: string
        showZero: boolean
      }
      gives: PagedResult<HeldCoin>
    }
  }
}
