import type { PagedResult } from '@/api'
import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'
import { outcomeOf } from '../outcome'
import { recordStatus } from './records'

/**
 * A movement of a coin as the older lists tell it; positive when it came in.
 * @told
 */
export interface Transaction {
  id: string | number
  type?: string
  amount: Figure
  symbol: string
  createAt: Seconds
  /** One of `recordStatus`; deposits of old have none. */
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

const statusNames: Record<number, TextKey | undefined> = {
  [recordStatus.accepted]: 'Record.Status.Init',
  [recordStatus.processing]: 'Record.Status.InProgress',
  [recordStatus.done]: 'Record.Status.Completed',
  [recordStatus.refused]: 'Record.Status.Failed',
  [recordStatus.inReview]: 'ct.approving',
}

/** What came in is there. What became of money that left, nobody knows without its status. */
const statusOf = ({ status, amount }: Transaction) => status || (dec.isPositive(amount) ? recordStatus.done : 0)

export const transactionOutcome = (transaction: Transaction) => outcomeOf('movement', statusOf(transaction))

export function transactionStanding(transaction: Transaction): string {
  const name = statusNames[statusOf(transaction)]
  return name ? t(name) : '--'
}

export const signedText = ({ amount, symbol }: Transaction): string =>
  `${dec.isPositive(amount) ? '+' : ''}${amountText(amount)} ${symbol}`

/** Only these have a page of their own. */
export const hasDetails = ({ type }: Transaction): boolean => type === 'deposit' || type === 'withdraw'
