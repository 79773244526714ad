import { type MaybeRefOrGetter, toValue } from 'vue'
import { $api } from '@/api'
import { dec, type Figure } from '@/lib/decimal'
import { amountText } from '@/lib/amounts'
import { usePriced } from '@/money/totals/priced'

export interface FeeQuestion {
  /** The currencies of the accounts, joined by commas. */
  symbol: string
  isCompany: 0 | 1
  coupon?: string
}

/** What the accounts cost. Figures of an earlier question, without a coupon say, are never shown for the newest. */
export const useFees = (question: MaybeRefOrGetter<FeeQuestion>) =>
  usePriced(
    () => JSON.stringify(toValue(question)),
    (asked, options) => $api.openCommissionInfo(JSON.parse(asked) as FeeQuestion, options),
  )

/** "$15", or "--" for a fee that isn't known. */
export const dollars = (fee: Figure): string => (dec.plain(fee) === undefined ? '--' : `$${amountText(fee, 2)}`)
