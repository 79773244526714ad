import type { Sends } from '@/api'
import type { TextKey } from '@/i18n'
import { bankCurrencies, isBankCurrency } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { knownCodes } from '@/money/bank/payment-link'
import type { TransferAccount } from '@/money/bank/transfer-records'
import type { PaySource } from '@/money/bank/pay-sources'
import type { Payee } from '@/money/payees/records'
import type { Quote } from '@/money/quotes/quote'

/** Where the payer wants it to arrive: on the payee's balance or in their bank account. A scanned request leaves it open. */
export type Target = 'qx' | 'rail' | undefined

const offered = [...bankCurrencies, 'USDT', 'USDC']

export interface Form {
  /** What the payee gets. */
  amount: string
  receive: string
  pay: string
}

export interface Start {
  /** Whom to pay, as an e-mail address or user id. */
  user: string
  target: Target
  form: Form
  /** Currencies to pay with. */
  currencies: string[]
  /** The payee has asked for exactly this. */
  isRequest: boolean
  /** Where the payer has begun, unless that can't pay this. */
  accountId?: string
}

/** What a page was opened with: by a choice of the payee, or by a request for money. */
export function readStart(options: Record<string, string | undefined>): Start {
  const { user = '', transferTarget, symbol = '', acceptCoin = '', payCoin = '', accountId } = options
  const target = transferTarget === 'qx' || transferTarget === 'rail' ? transferTarget : undefined
  const accepted = knownCodes(acceptCoin.split(','))
  const [wanted] = knownCodes([symbol])
  const currencies = knownCodes([symbol, ...(accepted.length ? accepted : offered)])
  const [first = 'USD'] = currencies
  const pay = currencies.includes(payCoin) ? payCoin : first
  const amount = dec.isPositive(options.amount) ? (dec.plain(options.amount) ?? '') : ''
  return {
    user,
    target,
    form: { amount, receive: first, pay },
    currencies,
    isRequest: !target && Boolean(amount && wanted),
    accountId: payCoin && pay !== payCoin ? undefined : accountId,
  }
}

/** Whoever is known to have a bank account gets the money there, unless it is to go to the balance. */
export function arrivesInBank(target: Target, coin: string, account: TransferAccount | undefined): boolean {
  if (target === 'qx' || !isBankCurrency(coin)) return false
  return target === 'rail' || Boolean(account?.accountId)
}

/** What the payee can get: money in a bank account only where they have one; without any, every other way is left. */
export const receivable = (target: Target, all: string[], account: TransferAccount | undefined): string[] =>
  target === 'rail' && account?.accountId ? all.filter(isBankCurrency) : all

/** Everything that is confirmed and sent. */
export interface Payment {
  payee: Payee
  /** How the bank knows the payee in the currency received. */
  account: TransferAccount
  isToBank: boolean
  source: Omit<PaySource, 'available'>
  pay: string
  paid: string
  receive: string
  received: string
  /** Only between two currencies. */
  quoteId?: string
  expiresAt?: number
}

interface Means {
  payee?: Payee
  /** Unknown until the bank has answered. */
  account?: TransferAccount
  source?: PaySource
  /** Of the amount received. */
  decimals: number
  quote?: Quote
}

const paidBy = ({ amount, pay, receive }: Form, quote: Quote | undefined): Figure =>
  pay === receive ? amount : quote?.paid

/** The key of what is wrong with the amount; nothing while it is empty. */
export function findProblem(form: Form, { source, decimals, quote }: Means): TextKey | undefined {
  const { amount } = form
  if (!amount) return undefined
  if (!dec.isPositive(amount) || dec.compare(amount, dec.cut(amount, decimals)) !== 0)
    return 'fiatBank.bankQx.wrongAmount'
  return dec.compare(paidBy(form, quote), source?.available) === 1 ? 'order.notEnough' : undefined
}

/** Somebody whom the bank doesn't know. */
export const noAccount: TransferAccount = { uidTo: '' }

/**
 * How the bank knows the payee, as far as a payment needs it. Between two balances, and at a quote that ends on one, it has
 * no say, and the payee's own id is enough.
 */
export function accountFor(
  target: Target,
  { pay, receive }: Form,
  source: Pick<PaySource, 'type'> | undefined,
  known: TransferAccount | undefined,
): TransferAccount | undefined {
  const isFromBank = source?.type === 'BANK' && pay === receive
  if (!known) return isFromBank || (target !== 'qx' && isBankCurrency(receive)) ? undefined : noAccount
  return isFromBank && !arrivesInBank(target, receive, known) && !known.uidTo ? undefined : known
}

/** Nothing while anything about it is unknown or wrong. */
export function createPayment(target: Target, form: Form, means: Means): Payment | undefined {
  const { payee, source, quote } = means
  const account = accountFor(target, form, source, means.account)
  const { pay, receive, amount } = form
  const isSame = pay === receive
  const [paid, received] = [dec.plain(paidBy(form, quote)), dec.plain(isSame ? amount : quote?.received)]
  if (!payee || !account || !source || !paid || !received || findProblem(form, means)) return undefined
  if (!dec.isPositive(paid) || !dec.isPositive(received) || !dec.isAtLeast(source.available, paid)) return undefined
  const isToBank = arrivesInBank(target, receive, account)
  const { type, id, name } = source
  const bound = isSame ? {} : { quoteId: quote?.id, expiresAt: quote?.expiresAt }
  return { payee, account, isToBank, source: { type, id, name }, pay, paid, receive, received, ...bound }
}

export type PaymentRequest = {
  [Name in 'createQxTransfers' | 'createTransfers' | 'qxTransferRail' | 'qxTransferRailDifferentCoin']: {
    operation: Name
    order: Sends<Name>
  }
}['createQxTransfers' | 'createTransfers' | 'qxTransferRail' | 'qxTransferRailDifferentCoin']

/** `payer` is the user's own id. */
export function requestOf(payment: Payment, payer: string): PaymentRequest {
  const { payee, account, isToBank, source, receive, received: amount, quoteId } = payment
  const isFromBank = source.type === 'BANK'
  const theirs = account.accountId ?? ''
  if (quoteId) {
    const order = {
      rfqId: quoteId,
      type: isToBank ? (isFromBank ? 2 : 3) : isFromBank ? 4 : 1,
      ...(isFromBank && { fromAccountId: source.id }),
      ...(isToBank ? { toAccountId: theirs } : { uidTo: payee.uid }),
    } as const
    return { operation: 'qxTransferRailDifferentCoin', order }
  }
  if (isFromBank && isToBank) {
    const ends = { sourceAccountId: source.id, destinationCounterpartyId: theirs }
    return { operation: 'createTransfers', order: { assetType: 1, ...ends, memo: '', amount } }
  }
  if (!isFromBank && !isToBank) {
    return { operation: 'createQxTransfers', order: { uidTo: payee.uid, amount, coinSymbol: receive } }
  }
  // The platform wants the one bank account that takes part at both ends.
  const bank = isToBank ? theirs : source.id
  const ends = { sourceAccountId: bank, destinationCounterpartyId: bank, uidTo: isToBank ? payer : account.uidTo }
  const common = { assetType: 1, feeType: 1, coinSymbol: receive, amount } as const
  return { operation: 'qxTransferRail', order: { ...common, type: isToBank ? 3 : 4, ...ends } }
}

/** As much of a name as others may read. */
export function maskName(name: string | undefined): string {
  const letters = [...(name ?? '')]
  if (!letters.length) return '--'
  return letters.length > 2 ? `${letters[0]}****${letters.at(-1)}` : `${letters[0]}*`
}
