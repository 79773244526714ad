import { dec } from '@/lib/decimal'
import { readWorth } from './effects'
import type { UserCoupon } from './records'

export const worthOf = (coupon: Partial<UserCoupon>) => readWorth(coupon)?.amount || 0

/** The first of each kind that orders can carry and that isn't used yet, the one that is worth most first. */
export function pickOthers(coupons: UserCoupon[]): UserCoupon[] {
  const firstOf = (wanted: string) => coupons.find(({ type, status }) => type === wanted && status === 0) ?? []
  return [firstOf('TRIAL'), firstOf('COMPENSATE')].flat().sort((a, b) => dec.compare(worthOf(b), worthOf(a)) ?? 0)
}
