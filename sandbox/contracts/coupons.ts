import Big from 'big.js'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { textOf, type User } from '../frame/index.ts'
import { coupons } from '../rewards/coupons.ts'

interface Worth {
  amount?: number
  maxHoldTime?: number
  /** 2 makes good so many percent of a loss, 1 all of it. */
  compensateType?: number
  percent?: number
  /** The shares that it pays for, where it doesn't serve for all. */
  symbols?: string[]
}

/** What the platform itself has written on a coupon; an order only names it. */
export const worthOf = ({ extraInfo }: UserCoupon): Worth =>
  typeof extraInfo === 'string' ? (JSON.parse(extraInfo) as Worth) : (extraInfo ?? {})

/** The user's coupon of that kind and id, if a contract order can carry it now. */
export const findCoupon = (user: User, type: 'TRIAL' | 'COMPENSATE', id: unknown, now: number) =>
  coupons(user).find(
    one =>
      String(one.id) === textOf(id) &&
      one.type === type &&
      one.status === 0 &&
      one.isUnlock === true &&
      one.marketType !== 2 &&
      Number(one.limitTime) > now,
  )

const trialFunds = (coupon: UserCoupon | undefined) =>
  new Big(coupon?.type === 'TRIAL' ? (worthOf(coupon).amount ?? 0) : 0)

export const atLeastZero = (amount: Big) => (amount.lt(0) ? new Big(0) : amount)

/** What trial funds leave of a margin to the user's own money. Some of them may be in use already. */
export const ownPart = (coupon: UserCoupon | undefined, margin: Big, inUse: Big.BigSource = 0): Big =>
  atLeastZero(margin.minus(atLeastZero(trialFunds(coupon).minus(inUse))))

/** When a position that was opened with trial funds closes by itself. */
export function closingTime(coupon: UserCoupon | undefined, now: number): number | undefined {
  const minutes = coupon && worthOf(coupon).maxHoldTime
  return minutes ? now + minutes * 60_000 : undefined
}

/** The position is closed: the coupon is used up, and gives back what it promised of the loss. */
export function settleCoupon(coupon: UserCoupon, profit: Big): Big {
  const worth = worthOf(coupon)
  coupon.status = 2
  if (coupon.type !== 'COMPENSATE') return new Big(0)
  const share = profit.neg().times(worth.compensateType === 2 ? (worth.percent ?? 0) / 100 : 1)
  const most = new Big(worth.amount ?? 0)
  const given = atLeastZero(share.gt(most) ? most : share).round(2, Big.roundDown)
  const outcome = { compensateStatus: 'used', compensationAmount: given.toFixed() }
  coupon.extraInfo = JSON.stringify({ ...worth, ...outcome })
  return given
}

/** As positions and orders tell of it. */
export const couponFields = (coupon: UserCoupon | undefined) => ({
  couponInfo: coupon?.type === 'COMPENSATE' ? coupon : null,
  trailCouponInfo: coupon?.type === 'TRIAL' ? coupon : null,
})
