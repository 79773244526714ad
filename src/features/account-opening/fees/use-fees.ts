import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec, type Figure } from '@/lib/decimal'
import { amountText } from '@/lib/amounts'

export interface FeeQuestion {
  /** The currencies of the accounts, joined by commas. */
  symbol: string
  isCompany: 0 | 1
  coupon?: string
}

/** What the accounts cost. Figures of an earlier question, without a coupon say, are never shown for the newest. */
export const useFees = (question: () => FeeQuestion | undefined) =>
  useLoaded((asked: FeeQuestion) => $api.openCommissionInfo(asked, { isQuiet: true }), { of: question })

/** What WeChat takes: a figure, or a text that the platform has written for display. */
export const yuan = (amount: string | undefined): string =>
  dec.plain(amount) === undefined ? amount || '--' : `¥${amount}`

/** "$15", or "--" for a fee that isn't known. */
export const dollars = (fee: Figure): string => (dec.plain(fee) === undefined ? '--' : `$${amountText(fee, 2)}`)
