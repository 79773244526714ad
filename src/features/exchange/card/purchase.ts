import type { TextKey } from '@/i18n'
import { causeOf, type Refusal } from '@/kit/refusal'
import { moneyText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { CardQuote } from './records'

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

interface Limits {
  code: string
  minimum: Figure
  maximum: Figure
}

/** The key of what is wrong with an amount of the currency, and the limit that says so. Limits arrive as text too. */
export function findLimitProblem(
  amount: Figure,
  { code, minimum, maximum }: Limits,
): { key: TextKey; amount: string } | undefined {
  if (!dec.plain(amount)) return undefined
  if (dec.compare(amount, minimum) === -1) return { key: 'ct.minAmount', amount: moneyText(code, minimum) }
  if (dec.compare(amount, maximum) === 1) return { key: 'ct.maxAmount', amount: moneyText(code, maximum) }
  return undefined
}

export type Verification = 'primary' | 'advanced'

/** The platform sells for cards only to verified users, and says by the code what is missing. */
export function missingVerification(refusal: Refusal): Verification | undefined {
  const cause = causeOf(refusal)
  if (cause === 'identity') return 'primary'
  return cause === 'advancedIdentity' ? 'advanced' : undefined
}

/** How far an order is: not paid, paid, its coins sent off, or its coins in the user's balance. */
export type Stage = 'unpaid' | 'paid' | 'sent' | 'complete'

const stages: Record<string, Stage | undefined> = {
  paymentReceived: 'paid',
  inProgress: 'paid',
  cryptoTransferred: 'sent',
  complete: 'complete',
}

export const stageOf = (status: string | undefined): Stage => stages[status ?? ''] ?? 'unpaid'
