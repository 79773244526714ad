import { readWorth } from '@/money/coupons/effects'
import type { StockHolding, StockOrder } from './records'

type Carrier = Pick<StockHolding, 'coupon' | 'userCouponId' | 'userCouponType'> &
  Pick<Partial<StockOrder>, 'couponInfo'>

/** The coupon that shares or an order carry. Its kind and number may stand beside it. */
export function couponOf({ coupon, couponInfo, userCouponId, userCouponType }: Carrier) {
  const type = userCouponType ?? coupon?.type ?? couponInfo?.type
  return userCouponId || couponInfo?.id || type ? { ...coupon, type } : undefined
}

/** What trial funds may have paid of shares, in US dollars. It goes back first when they are sold. */
export const trialOf = ({ coupon, userCouponType }: StockHolding) =>
  userCouponType === 'TRIAL' ? readWorth(coupon)?.amount : undefined
