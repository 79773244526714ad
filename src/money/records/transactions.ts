import type { PagedResult } from '@/api'
import type { TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'

/** A movement of a coin as the older lists tell it; positive when it came in. */
export interface Transaction {
  id: string | number
  type?: string
  amount: Figure
  symbol: string
  /** In seconds since 1970. */
  createAt: number
  /** 1 accepted, 2 under way, 3 done, 4 failed, 5 being looked at. */
  status?: number
}

declare module '@/api/operations' {
  interface Operations {
    getTransactionPaged: {
      sends: {
        pageNum: number
        pageSize: number
        symbol: string
        type: string
        createAtStart?: number
        createAtEnd?: number
      }
      gives: PagedResult<Transaction>
    }
  }
}

export const kindNames: Record<string, TextKey | undefined> = {
  all: 'index.TransactionHistory.All',
  deposit: 'Types.Deposit',
  swap: 'Types.Swap',
  withdraw: 'Types.Withdrawal',
  transfer: 'Types.Transfer',
}

export const statusNames: Record<number, TextKey | undefined> = {
  1: 'Record.Status.Init',
  2: 'Record.Status.InProgress',
  3: 'Record.Status.Completed',
  4: 'Record.Status.Failed',
  5: 'ct.approving',
}

export const signedText = ({ amount, symbol }: Transaction): string =>
  `${dec.isPositive(amount) ? '+' : ''}${amountText(amount)} ${symbol}`

/** Only these have a page of their own. */
export const hasDetails = ({ type }: Transaction): boolean => type === 'deposit' || type === 'withdraw'
