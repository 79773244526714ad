import type { UserCoupon } from '@/money/coupons/records'
import { dec } from '@/lib/decimal'
import type { ContractOrder, ContractPositionHistory, WithCoupon } from './records'

type Row = WithCoupon & Partial<Pick<ContractPositionHistory, 'type' | 'extraInfo'>>

const areTerms = (type: unknown): type is string => type === 'TRIAL' || type === 'COMPENSATE'

/** The coupon that an order or a position uses. Closed positions may carry it on the row itself. */
export function couponOf(row: WithCoupon | undefined): Partial<UserCoupon> | undefined {
  const { couponInfo, trailCouponInfo, type, extraInfo }: Row = row ?? {}
  const coupon = couponInfo ?? trailCouponInfo ?? (areTerms(type) ? { type } : undefined)
  return coupon && { ...coupon, extraInfo: coupon.extraInfo ?? extraInfo }
}

/** Whoever cancels the order doesn't get its coupon back. One for fees serves as soon as the order is placed. */
export const hasUsedCoupon = (order: ContractOrder | undefined): boolean =>
  couponOf(order)?.type === 'FEE' || dec.isPositive(order?.dealVolume)
