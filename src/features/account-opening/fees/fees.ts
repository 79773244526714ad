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

/** What is to be paid now, for all accounts of a first application. What the platform names no price for costs nothing. */
export function findDue({ open, year, coupon }: OpeningFeeInfo): Due | undefined {
  const known = [open, year].filter(fee => dec.plain(fee) !== undefined)
  const full = known.length ? dec.sum(known) : undefined
  if (full === undefined) return undefined
  const discount = dec.isPositive(coupon) ? dec.plain(coupon) : undefined
  return { open, year, full, discount, amount: dec.max(dec.sub(full, discount ?? 0), 0) ?? full }
}

/** The same for one more account, whose price has to be known. */
export function findDueForOne(info: OpeningFeeInfo, currency: string): Due | undefined {
  const open = feeOf(info, currency)
  return dec.plain(open) === undefined ? undefined : findDue({ open, year: info.year })
}
