/*
 * Pays part of a user's trading fees back while a fee coupon is running. startRebate puts the
 * coupon into a set for the world, and a timer settles each entry once a second for the fees since
 * the last time. The terms stay in the coupon's extraInfo, and what may still be paid stands in
 * its useInfo. A rebate leaves the set when that is used up or its time is over.
 */
import Big from 'big.js'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { perWorld, type User, type World } from '../frame/index.ts'
import { inDollars } from '../stocks/packets.ts'
import { deskOf } from '../stocks/state.ts'
import { payOut } from './pay-out.ts'

interface Rebate {
  user: User
  coupon: UserCoupon
  /** Fees until then have been dealt with. */
  paidUntil: number
  endsAt: number
}

interface Worth {
  feeRate: number
  period: number
  feeAmount: number
}

const running = perWorld(() => new Set<Rebate>())

const worthOf = ({ extraInfo }: UserCoupon) => JSON.parse(String(extraInfo)) as Worth

export function startRebate(world: World, user: User, coupon: UserCoupon): void {
  const now = world.clock.now()
  const { period, feeAmount } = worthOf(coupon)
  // remain starts as a number and is a string after the first settlement; Big takes both.
  Object.assign(coupon, { status: 1, useTime: now, useInfo: JSON.stringify({ remain: feeAmount }) })
  running(world).add({ user, coupon, paidUntil: now, endsAt: now + period * 60_000 })
}

/** What the user paid in fees for trading from one moment up to another, in dollars. */
function feesBetween(world: World, { user, coupon }: Rebate, from: number, to: number): Big {
  // The start counts and the end doesn't, so a fee on the border between two settlements is paid
  // once.
  const isNew = (time: number) => time >= from && time < to
  const contracts = world.ledger.records(user.uid, ({ kind, time }) => kind === 'contract-fee' && isNew(time))
  const stocks = deskOf(user).orders.flatMap(({ share, fills }) =>
    fills.filter(({ time }) => isNew(time)).map(({ ownFee }) => inDollars(share, ownFee)),
  )
  return [
    ...(coupon.marketType === 2 ? [] : contracts.map(({ amount }) => amount.neg())),
    ...(coupon.marketType === 1 ? [] : stocks),
  ].reduce((sum, fee) => sum.plus(fee), new Big(0))
}

function settle(world: World, rebate: Rebate): void {
  const { user, coupon, paidUntil, endsAt } = rebate
  const now = world.clock.now()
  // A late tick must not count fees from after the end.
  const until = Math.min(now, endsAt)
  const { feeRate } = worthOf(coupon)
  const { remain } = JSON.parse(String(coupon.useInfo)) as { remain: string }
  // A fee of 1.2 at a rate of 50 gives 0.6; with 0.3 remaining, 0.3 is paid.
  const due = feesBetween(world, rebate, paidUntil, until).times(feeRate).div(100).round(6, Big.roundDown)
  const amount = due.gt(remain) ? new Big(remain) : due
  // Moved before the payment, so an error there can't make the same fees pay twice.
  rebate.paidUntil = until
  if (amount.gt(0)) payOut(world, user, 'USDT', amount, String(coupon.id))
  const left = new Big(remain).minus(amount)
  coupon.useInfo = JSON.stringify({ remain: left.toFixed() })
  if (left.gt(0) && now < endsAt) return
  coupon.status = 2
  running(world).delete(rebate)
}

export function operations(world: World): void {
  world.clock.every(1000, () => {
    // settle may delete the current entry, which a Set allows during iteration.
    for (const rebate of running(world)) settle(world, rebate)
  })
}
