import { handOver } from '@/kit/hand-over'
import { dec } from '@/lib/decimal'
import { type PaymentRequest, paymentLink } from '@/money/bank/payment-link'
import type { BankAccount } from '@/money/bank/records'
import type { UserInfo } from '@/store/records'

/** A request for money that the user has set up. */
export type RequestDraft = Pick<PaymentRequest, 'amount' | 'symbol' | 'accepts'>

declare module '@/kit/hand-over' {
  interface HandedRecords {
    ZELVO_RECEIVE_DATA: RequestDraft
  }
}

const coins = ['USDT', 'USDC']

/** Where money can arrive: the first account of each currency, and the balance for coins. */
export function receivers(accounts: BankAccount[]): PaymentRequest['accepts'] {
  const banks = accounts.filter(
    ({ coin }, index) => coin && !coins.includes(coin) && accounts.findIndex(known => known.coin === coin) === index,
  )
  return [
    ...banks.map(({ coin, accountId }) => ({ symbol: coin, accountId })),
    ...coins.map(symbol => ({ symbol, accountId: '' })),
  ]
}

/** Nothing while the form is incomplete. */
export function createDraft({ amount, symbol, accepts }: RequestDraft): RequestDraft | undefined {
  const plain = dec.plain(amount)
  return plain && dec.isPositive(plain) && symbol && accepts.length ? { amount: plain, symbol, accepts } : undefined
}

/** Always of the user who is signed in: a draft of somebody else is never handed on. Empty until their id is known. */
export const draftLink = (draft: RequestDraft, { uid = '', userName = '' }: UserInfo = {}): string =>
  uid && paymentLink({ ...draft, uid, name: userName })

export const currentDraft = (): RequestDraft | undefined => handOver.peek('ZELVO_RECEIVE_DATA')
