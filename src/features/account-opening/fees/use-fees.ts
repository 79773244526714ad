import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec, type Figure } from '@/lib/decimal'
import { amountText } from '@/lib/amounts'
import { findDue } from './fees'

export interface FeeQuestion {
  /** The currencies of the accounts, joined by commas. */
  symbol: string
  isCompany: 0 | 1
  coupon?: string
}

async function askFees(question: FeeQuestion) {
  const reply = await $api.openCommissionInfo(question, { isQuiet: true })
  // Without all of its figures nobody knows what is due.
  return reply?.code === 200 && !findDue(reply.result) ? undefined : reply
}

/** What the accounts cost. Figures of an earlier question, without a coupon say, are never shown for the newest. */
export const useFees = (question: () => FeeQuestion | undefined) => useLoaded(askFees, { of: question })

/** "$15", or "--" for a fee that isn't known. */
export const dollars = (fee: Figure): string => (dec.plain(fee) === undefined ? '--' : `$${amountText(fee, 2)}`)
