import { t } from '@/i18n'
import { causeOf, type Refusal } from '@/kit/refusal'
import { moneyText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { CardQuote } from './records'

/** What one purchase may cost. */
interface Limits {
  minimum: Figure
  maximum: Figure
}

/** What the user wants to buy with a card, as it is typed. */
export interface CardWish {
  /** The provider's own name for the way to pay. */
  method: string
  /** The currency that is charged. */
  fiat: string
  coin: string
  amount: string
  /** What the amount is counted in: the currency unless it says otherwise. */
  counts?: 'fiat' | 'coin'
  limits?: Limits
}

/** A purchase exactly as the provider quoted it, ready to be ordered. */
export interface CardPurchase {
  method: string
  fiat: string
  coin: string
  fiatAmount: string
  coinAmount: string
  processingFee?: string
  networkFee?: string
}

/** Nothing when the quote is for another amount than the one that was typed. */
export function readQuote(wish: CardWish, quote: CardQuote | null | undefined): CardPurchase | undefined {
  const { method, fiat, coin, amount, counts } = wish
  const isByCoin = counts === 'coin'
  const [fiatAmount, coinAmount] = [
    dec.plain(quote?.fiatAmount ?? (isByCoin ? '' : amount)),
    dec.plain(quote?.cryptoAmount),
  ]
  if (!fiatAmount || !coinAmount || !dec.isPositive(fiatAmount) || !dec.isPositive(coinAmount)) return undefined
  if (dec.compare(isByCoin ? coinAmount : fiatAmount, amount) !== 0) return undefined
  const [processingFee, networkFee] = [dec.plain(quote?.processingFee), dec.plain(quote?.networkFee)]
  return { method, fiat, coin, fiatAmount, coinAmount, processingFee, networkFee }
}

/** What is wrong with a sum of money that a purchase would cost; nothing while it is unknown. */
export function limitProblem({ fiat, limits }: CardWish, sum: Figure): string | undefined {
  if (dec.compare(sum, limits?.minimum) === -1) return t('ct.minAmount', { amount: moneyText(fiat, limits?.minimum) })
  if (dec.compare(sum, limits?.maximum) === 1) return t('ct.maxAmount', { amount: moneyText(fiat, limits?.maximum) })
  return undefined
}

/** The provider's fees are part of what is paid; nothing where its quote names none. */
export function feesText({ fiat, processingFee, networkFee }: CardPurchase): string | undefined {
  const fees = dec.sum([processingFee ?? 0, networkFee ?? 0])
  return dec.isPositive(fees) ? t('card.fees', { amount: moneyText(fiat, fees) }) : undefined
}

export type Verification = 'primary' | 'advanced'

/** The platform sells for cards only to verified users, and says by the code what is missing. */
export function missingVerification(refusal: Refusal): Verification | undefined {
  const cause = causeOf(refusal)
  if (cause === 'identity') return 'primary'
  return cause === 'advancedIdentity' ? 'advanced' : undefined
}

/**
 * How far an order is: not paid, paid, its coins sent off, or its coins in the user's balance. It has `stopped` when it was
 * paid and isn't any more: the payment was declined or given back.
 */
export type Stage = 'unpaid' | 'paid' | 'sent' | 'complete' | 'stopped'

const stages: Record<string, Stage | undefined> = {
  paymentReceived: 'paid',
  inProgress: 'paid',
  cryptoTransferred: 'sent',
  complete: 'complete',
}

export const stageOf = (status: string | undefined, wasPaid: boolean): Stage =>
  stages[status ?? ''] ?? (wasPaid ? 'stopped' : 'unpaid')
