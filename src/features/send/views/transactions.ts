import type { Gives } from '@/api'
import type { TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import { amountText } from '@/lib/amounts'
import { pad } from '@/lib/times'

export type Transaction = Gives<'getTransactionPaged'>['data'][number]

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

const dayText = (year: number, month: number, day: number) => `${year}-${pad(month + 1)}-${pad(day)}`

/** The last six months. Where the first one is too short for today's date, they begin with its last day. */
export function latestMonths(today: Date): { start: string; end: string } {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()]
  const first = new Date(year, month - 6, 1)
  const lastDay = new Date(year, month - 5, 0).getDate()
  return {
    start: dayText(first.getFullYear(), first.getMonth(), Math.min(day, lastDay)),
    end: dayText(year, month, day),
  }
}

export const signedText = ({ amount, symbol }: Transaction): string =>
  `${dec.isPositive(amount) ? '+' : ''}${amountText(amount)} ${symbol}`

/** Only these have a page of their own. */
export const hasDetails = ({ type }: Transaction): boolean => type === 'deposit' || type === 'withdraw'
