import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { AccountTotal } from '../tab/records'

/** A coin or currency of an account: what there is, what can be spent and what is set aside. */
export interface CoinParts {
  symbol: string
  icon: string
  totalBalance: Figure
  availableBalance: Figure
  freezeBalance: Figure
}

/** Of all open positions in contracts. */
interface OpenProfit {
  /** @told */
  convertAmount?: Figure
}

export interface AccountShare extends AccountTotal {
  /**
   * In percent of all.
   * @told
   */
  proportion?: Figure
}

declare module '@/api/operations' {
  interface Operations {
    unrealizedProfit: { sends: { convertCoin: string }; gives: OpenProfit | null }
    accountChart: { sends: { convertCoin: string }; gives: AccountShare[] | null }
    symbolBalanceList: {
      sends: { account: 'FUNDS'; pageNum: number; pageSize: number; fiat: boolean }
      gives: PagedResult<CoinParts>
    }
  }
}
