import type { BankAccount } from '@/money/bank/records'

/** An account that was applied for. */
export interface NewAccount {
  symbol: string
  /** How many the user had in that currency. */
  before: number
}

export const countIn = (currency: string, accounts: Pick<BankAccount, 'coin'>[]): number =>
  accounts.filter(({ coin }) => coin === currency).length

/** The user may have had one in that currency already. */
export const hasOpened = (accounts: Pick<BankAccount, 'coin'>[], { symbol, before }: NewAccount): boolean =>
  countIn(symbol, accounts) > before
