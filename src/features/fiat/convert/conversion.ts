import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import type { BankAccount } from '@/money/bank/records'
import type { Outcome } from '@/money/outcome'
import type { Quote } from '@/money/quotes/quote'

/** What is confirmed and sent: coins for money in a bank account, or the other way round. */
export interface Conversion {
  isSale: boolean
  quoteId: string
  expiresAt?: number
  accountId: string
  accountName: string
  pay: string
  paid: string
  receive: string
  received: string
}

type Account = Pick<BankAccount, 'accountId' | 'coin' | 'availableBalance' | 'minimum' | 'maximum'>

interface Wish {
  amount: string
  isSale: boolean
  account?: Account
  /** What the user has of the coin that is sold. */
  holding?: Figure
  quote?: Pick<Quote, 'paid'>
}

/** What is wrong with an amount of money, as a key and what goes into it. An unknown balance is no reason. */
export function findProblem({
  amount,
  isSale,
  account,
  holding,
  quote,
}: Wish): [TextKey, Record<string, string>?] | undefined {
  if (!amount || !account) return undefined
  if (!dec.isPositive(amount)) return ['convert.zero']
  const { minimum, maximum, coin } = account
  const money = (limit: Figure) => ({ amount: `${dec.plain(limit)} ${coin}` })
  if (dec.isPositive(minimum) && dec.compare(amount, minimum) === -1) return ['fiatBuySell.minAmount', money(minimum)]
  if (dec.isPositive(maximum) && dec.compare(amount, maximum) === 1) return ['convert.maxAmount', money(maximum)]
  const isTooMuch = isSale
    ? dec.compare(quote?.paid, holding) === 1
    : dec.compare(amount, account.availableBalance) === 1
  return isTooMuch ? ['convert.tooMuch'] : undefined
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    conversion: Conversion & { outcome: Outcome; id: string }
  }
}
