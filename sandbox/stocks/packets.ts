import Big from 'big.js'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { closingTime, worthOf } from '../contracts/coupons.ts'
import { textOf, type User } from '../frame/index.ts'
import { nextRegular } from '../markets/sessions.ts'
import type { Share } from '../markets/shares.ts'
import { coupons } from '../rewards/coupons.ts'
import { deskOf, type Packet } from './state.ts'

/** Hong Kong dollars for one of the United States, as the platform's limits and coupons count them. */
const hongKongDollars = 7.75

export const inMarket = ({ market }: Share, dollars: Big.BigSource) =>
  new Big(dollars).times(market === 'HK' ? hongKongDollars : 1)

export const inDollars = ({ market }: Share, amount: Big) => amount.div(market === 'HK' ? hongKongDollars : 1)

const atLeastZero = (amount: Big) => (amount.lt(0) ? new Big(0) : amount)

/** What trial funds had paid of the shares at a time, and not got back. */
export const lentAt = ({ loans }: Packet, at = Infinity): Big =>
  loans.reduce((sum, { time, amount }) => (time <= at ? sum.plus(amount) : sum), new Big(0))

/** What trial funds have left to pay. */
const leftOf = (packet: Packet) =>
  packet.coupon.type === 'TRIAL'
    ? atLeastZero(inMarket(packet.share, worthOf(packet.coupon).amount ?? 0).minus(lentAt(packet)))
    : new Big(0)

/** Free shares, which the platform pays for good. */
export const isGift = ({ coupon }: Packet) => coupon.type === 'STOCK'

/** What of a sum the user pays, beside a coupon. */
export function ownPart(packet: Packet | undefined, sum: Big): Big {
  if (!packet) return sum
  return isGift(packet) ? new Big(0) : atLeastZero(sum.minus(leftOf(packet)))
}

/** The same, once the trial funds have paid. */
export function payOwnPart(packet: Packet | undefined, sum: Big, time: number): Big {
  const own = ownPart(packet, sum)
  if (packet && !isGift(packet)) packet.loans.push({ time, amount: sum.minus(own) })
  return own
}

/** What of a fee came from the user's money, which this changed: trial funds pay first, and are paid back first. */
export const ownFee = (fee: Big, change: Big): Big => (change.gt(0) || change.abs().gt(fee) ? fee : change.abs())

/** Of what a part of the shares brings, the trial funds that paid for it go back first. */
export function shareProceeds(packet: Packet | undefined, proceeds: Big, part: Big, time: number): Big {
  if (!packet) return proceeds
  const back = lentAt(packet).times(part).round(2)
  packet.loans.push({ time, amount: back.neg() })
  return atLeastZero(proceeds.minus(back))
}

/** A coupon that a purchase can carry now. */
export const findCoupon = (user: User, id: unknown, now: number): UserCoupon | undefined =>
  coupons(user).find(
    one =>
      String(one.id) === textOf(id) &&
      ['TRIAL', 'COMPENSATE'].includes(one.type) &&
      one.status === 0 &&
      one.isUnlock === true &&
      one.marketType !== 1 &&
      Number(one.limitTime) > now,
  )

export const packetFor = (coupon: UserCoupon, share: Share): Packet => ({
  coupon,
  share,
  loans: [],
  gained: new Big(0),
})

/** The order was taken, and a coupon serves once. */
export function usePacket(user: User, packet: Packet): void {
  packet.coupon.status = 1
  deskOf(user).packets.push(packet)
}

/** The first of its shares are there, and its time runs. */
export function startPacket(packet: Packet, now: number): void {
  if (packet.closesAt) return
  const end = closingTime(packet.coupon, now)
  // In a closed market nothing can be sold before it opens.
  packet.closesAt = end && nextRegular(packet.share.market, end)
  if (isGift(packet)) Object.assign(packet.coupon, { stockOpen: true, useTime: now })
}

/** Nothing was bought, so the coupon is the user's again. */
export function dropPacket(user: User, packet: Packet): void {
  packet.coupon.status = 0
  const { packets } = deskOf(user)
  packets.splice(packets.indexOf(packet), 1)
}

/** As holdings and orders tell of it. */
export const couponFields = (packet: Packet | undefined) =>
  packet && {
    userCouponType: packet.coupon.type,
    userCouponId: String(packet.coupon.id),
    coupon: { ...packet.coupon, autoCloseTime: packet.closesAt && Math.floor(packet.closesAt / 1000) },
  }
