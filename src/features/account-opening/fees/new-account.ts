import type { BankAccount } from '@/money/bank/records'

type Account = Pick<BankAccount, 'coin' | 'accountNumber'>

/** An account that was applied for, with those that the user had before. */
export interface NewAccount {
  symbol: string
  before: Account[]
}

/** The user may have had one in that currency already. */
export const hasOpened = (accounts: Account[], { symbol, before }: NewAccount): boolean =>
  accounts.some(
    ({ coin, accountNumber }) => coin === symbol && !before.some(account => account.accountNumber === accountNumber),
  )

/** The bank looks longer at a first account in a currency. */
export const isFirst = ({ symbol, before }: NewAccount): boolean => !before.some(({ coin }) => coin === symbol)
