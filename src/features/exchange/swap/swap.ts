import type { TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { currencyDecimals } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { PaySource } from '@/money/bank/pay-sources'
import type { Quote } from '@/money/quotes/quote'
import type { MatchedPair, RfqOrderRequest } from '@/money/quotes/records'
import { type Exchange, type Limits, quantityDecimals, type QuoteWish } from '@/money/quotes/request'
import type { SwapResult } from './records'

export type Side = 'pay' | 'receive'

/** One amount is typed, counted in one of the two currencies; the other one comes with the quote. */
export type SwapForm = QuoteWish

/** A currency that wasn't named is dollars, in the one form or the other. */
export function readStart(options: Record<string, string | undefined>): Exchange {
  const [pay, receive] = [options.maxsymbol?.toUpperCase(), options.nowsymbol?.toUpperCase()]
  return {
    pay: pay || (receive === 'USDT' ? 'USD' : 'USDT'),
    receive: receive || (pay === 'USD' ? 'USDT' : 'USD'),
  }
}

export type Amounts = Record<Side, string>

export function amountsOf({ amount, counts }: SwapForm, quote: Quote | undefined): Amounts {
  return counts === 'pay'
    ? { pay: amount, receive: dec.plain(quote?.received) ?? '' }
    : { pay: dec.plain(quote?.paid) ?? '', receive: amount }
}

/** Currencies and amounts change places: what would have come is now paid. */
export function turnRound({ pay, receive }: SwapForm, amounts: Amounts): SwapForm {
  const entry = amounts.receive
    ? ({ amount: amounts.receive, counts: 'pay' } as const)
    : ({ amount: amounts.pay, counts: 'receive' } as const)
  return { pay: receive, receive: pay, ...entry }
}

/** Decimals of an amount; `known` are those of the coin's balance. */
export const decimalsOf = (coin: string, pair: MatchedPair | undefined, known: number): number =>
  currencyDecimals(coin) ?? quantityDecimals(pair, coin) ?? known

export interface Problem {
  key: TextKey
  params?: Record<string, string>
  /** The platform would give no quote for it. */
  isHopeless?: boolean
}

/** What is wrong with an amount of a currency; nothing while it is empty or not known to be wrong. */
export function findProblem(amount: Figure, symbol: string, { least, most }: Limits, available?: Figure) {
  const found = (key: TextKey, params?: Problem['params'], isHopeless = true): Problem => ({ key, params, isHopeless })
  if (dec.plain(amount) === undefined) return undefined
  if (!dec.isPositive(amount)) return found('pr.amountMustBeGreaterThanZero')
  if (least && dec.compare(amount, least) === -1) return found('pr.minSwapAmount', { min: amountText(least), symbol })
  if (most && dec.compare(amount, most) === 1) return found('pr.maxSwapAmount', { max: amountText(most), symbol })
  if (dec.compare(amount, available) === 1) return found('pr.insufficientBalanceNew', undefined, false)
  return undefined
}

/** What is confirmed and sent: one quote, and the account that pays for it. */
export interface SwapOrder extends SwapResult {
  quoteId: string
  /** On the platform's clock, in milliseconds. */
  expiresAt?: number
  rate: Figure
  source: Pick<PaySource, 'type' | 'id' | 'name'>
}

/** Nothing unless the account is known to hold what the quote takes. */
export function createOrder(quote: Quote | undefined, source: PaySource | undefined): SwapOrder | undefined {
  if (!quote || !source || !dec.isPositive(quote.paid) || !dec.isPositive(quote.received)) return undefined
  if (!dec.isAtLeast(source.available, quote.paid)) return undefined
  const { id: quoteId, pay, paid, receive, received, rate, expiresAt } = quote
  const { type, id, name } = source
  return { quoteId, pay, paid, receive, received, rate, expiresAt, source: { type, id, name } }
}

export const termsOf = ({ source }: SwapOrder): Pick<RfqOrderRequest, 'payType' | 'accountId'> => ({
  payType: source.type,
  ...(source.type === 'BANK' && { accountId: source.id }),
})
