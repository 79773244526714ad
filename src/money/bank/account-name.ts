import { t } from '@/i18n'
import { fixUtf8Mojibake } from '@/lib/mojibake'
import type { BankAccount } from './records'

/** Some users have written it into the account's own name. */
const written = /^(银行账户|銀行賬戶|Bank Account)-/

/** What the user calls a bank account, else whose it is; the last resort is its place in the list, from 1. */
export function bankAccountName(account: BankAccount, place: number): string {
  const { remark, accountName, name, accountNumber } = account
  const own = fixUtf8Mojibake(remark || accountName || name || accountNumber || String(place))
  return `${t('Swap.bankAccount')} · ${own.replace(written, '')}`
}

/** The last four digits; shorter numbers stay whole. */
export const shortNumber = (number: string): string => (number.length > 4 ? `**** ${number.slice(-4)}` : number)

/** Its first and last four digits, where several accounts are to be told apart. */
export const edgesOfNumber = (number: string): string =>
  number.length > 4 ? `${number.slice(0, 4)}****${number.slice(-4)}` : number
