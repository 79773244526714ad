import { dec, type Figure } from '@/lib/decimal'
import type { OpeningFeeInfo } from '../records'

export interface Due {
  open: Figure
  year: Figure
  full: string
  /** What a coupon takes off; nothing without one. */
  discount?: string
  amount: string
}

/** What opening one account costs; nothing while that isn't known. */
export const feeOf = (info: OpeningFeeInfo | undefined, currency: string): Figure => info?.[currency.toLowerCase()]

/** What is to be paid now. Nothing while any part of it is unknown. */
export function findDue({ open, year, coupon }: OpeningFeeInfo): Due | undefined {
  const full = dec.add(open, year)
  if (full === undefined) return undefined
  const discount = dec.isPositive(coupon) ? dec.plain(coupon) : undefined
  return { open, year, full, discount, amount: dec.max(dec.sub(full, discount ?? 0), 0) ?? full }
}
