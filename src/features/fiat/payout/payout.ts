import type { Sends } from '@/api'
import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import type { PayeeRecord } from '../records'
import type { PayoutDraft } from './records'

const leastAmount = 50

interface Means {
  available: Figure
  /** What is left of that when the fee is paid; unknown until the fee is. */
  most: Figure
}

interface Problem {
  text: TextKey
  amount?: string | number
}

/** What is wrong with an amount. While the account isn't known, nobody can say. */
export function findProblem(amount: string, { available, most }: Means): Problem | undefined {
  if (!amount) return undefined
  if (!dec.isPositive(amount)) return { text: 'fiatBankNew.enterValidTransferAmount' }
  const limit = dec.plain(most) ?? dec.plain(available)
  if (dec.compare(amount, limit) === 1) return { text: 'fiatBankNew.maxTransferExceeded', amount: limit }
  return dec.isAtLeast(amount, leastAmount) ? undefined : { text: 'fiatBankNew.minTransferAmount', amount: leastAmount }
}

/** The PIN comes last and is kept nowhere. */
export type PayoutOrder = Omit<Sends<'createWithDraw'>, 'tradePass'>

export const createOrder = ({ account, payee, amount }: PayoutDraft, memo: string): PayoutOrder => ({
  assetType: 1,
  purpose: 'INVESTMENT',
  sourceAccountId: account.accountId,
  destinationCounterpartyId: payee.counterpartyId,
  withdrawalRail: payee.paymentType,
  memo,
  amount,
})

type Status = PayeeRecord['status']
const known: Status[] = ['ACTIVE', 'PENDING', 'CLOSED']

/** A payee in a state that this app doesn't know gets no money. */
export const statusOf = ({ status }: Pick<PayeeRecord, 'status'>): Status =>
  known.find(one => one === String(status).toUpperCase()) ?? 'FROZEN'
