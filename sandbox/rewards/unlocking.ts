/*
 * Brings a user's coupons up to date whenever they are asked for. currentCoupons is the way in: it
 * lets the first-deposit reward open its batches, measures the progress of locked coupons that
 * carry a rule, and marks as expired what has run out. It writes to the stored coupons themselves,
 * so code that needs their present state has to come through it first. The progress is counted
 * anew from orders, wallet records and friends, and no running totals are kept.
 */
import { recordStatus } from '../../src/money/records/records.ts'
import Big from 'big.js'
import type { Figure } from '../../src/lib/decimal.ts'
import type { UnlockRule, UserCoupon } from '../../src/money/coupons/records.ts'
import { deskOf as contractsOf } from '../contracts/state.ts'
import { numberOf, ok, pageOf, textOf, type User, type World } from '../frame/index.ts'
import { priceAt } from '../markets/prices.ts'
import { friendsOf } from '../partner/invites.ts'
import { inDollars } from '../stocks/packets.ts'
import { deskOf as stocksOf } from '../stocks/state.ts'
import { hasPassed } from '../verification/verification.ts'
import { fundsRecords } from '../wallet/records.ts'
import { coupons, inWords } from './coupons.ts'
import { followDepositReward } from './first-deposit.ts'

type Within = (time: number) => boolean

const sumOf = (amounts: Big[]) => amounts.reduce((sum, amount) => sum.plus(amount), new Big(0))

/**
 * Counts each deal by its own time, on either side of the market. 10 contracts with a multiplier
 * of 0.001 at a price of 60,000 add 600.
 */
const contractVolume = (user: User, within: Within) =>
  sumOf(
    contractsOf(user).orders.flatMap(({ contract, deals }) =>
      deals
        .filter(({ ctime }) => within(ctime))
        .map(({ volume, price }) => new Big(volume).times(contract.multiplier).times(price)),
    ),
  )

/**
 * Goes by the time of the fill, not of the order, so an order filled in pieces can count in part.
 */
const stockVolume = (user: User, within: Within) =>
  sumOf(
    stocksOf(user).orders.flatMap(({ share, fills, packet }) =>
      // Free shares are no trade of the user's.
      packet?.coupon.type === 'STOCK'
        ? []
        : fills.filter(({ time }) => within(time)).map(({ amount }) => inDollars(share, amount)),
    ),
  )

/** What came in from outside, less what went out. */
const netDeposits = (world: World, user: User, within: Within) =>
  sumOf(
    fundsRecords(world)
      .filter(({ uid, time, status }) => uid === user.uid && within(time) && status !== recordStatus.refused)
      .filter(({ family }) => ['DEPOSIT', 'REAL_DEPOSIT', 'WITHDRAW', 'REAL_WITHDRAW'].includes(family))
      .map(({ coin, amount, time }) => amount.times(priceAt(coin, time))),
  )

/** What friends must have done to count, by the numbers of the steps. */
const steps: Record<string, (friend: User, world: World) => boolean> = {
  1: friend => hasPassed(friend, 'kyc') || hasPassed(friend, 'kyb'),
  // The account is open once money lies in it.
  2: ({ uid }, world) => world.ledger.records(uid, ({ account }) => account === 'CONTRACT').length > 0,
  // Placing an order is enough; it need not be filled.
  3: friend => stocksOf(friend).orders.length > 0,
}

function countFriends(world: World, user: User, rule: UnlockRule, within: Within): number {
  // Codes that aren't among the steps drop out: "1,9" asks for step 1 alone. If nothing is left,
  // every friend who registered in time counts.
  const asked = textOf(rule.inviteCondition)
    .split(',')
    .flatMap(code => steps[code.trim()] ?? [])
  const hasDone = (friend: User) =>
    !asked.length ||
    (rule.inviteConditionType === 1 ? asked.some(is => is(friend, world)) : asked.every(is => is(friend, world)))
  // Only the registration must fall within the window; when the friend took the steps doesn't
  // matter.
  return friendsOf(world, user).filter(one => within(one.registeredAt) && hasDone(one)).length
}

/**
 * A target that isn't set counts as 0 and is reached at once, so a rule may name a contract volume
 * and leave out the stock one.
 */
const reached = (done: Figure, target: Figure) => Number(done ?? 0) >= Number(target ?? 0)

/** Counts what the user has done since, and unlocks what that is enough for. */
function follow(world: World, user: User, coupon: UserCoupon, rule: UnlockRule): void {
  // The start belongs to the window and the end doesn't. A missing limit leaves that side open.
  const within: Within = time =>
    time >= Number(rule.limitTimeStart ?? 0) && time < Number(rule.limitTimeEnd ?? Infinity)
  // The rounded figures are also the ones compared: a volume of 99.996 becomes 100 and reaches a
  // target of 100.
  const progress = {
    contract: contractVolume(user, within).round(2).toFixed(),
    stock: stockVolume(user, within).round(2).toFixed(),
    charge: netDeposits(world, user, within).round(2).toFixed(),
    invited: countFriends(world, user, rule, within),
  }
  coupon.unlockProgress = JSON.stringify(progress)
  // unlockType counts from 1. Type 1 needs both volumes, 2 the net deposits, 3 the friends. Any
  // other type gives undefined, which the rest of the code treats as locked.
  coupon.isUnlock = [
    () => reached(progress.contract, rule.contractAmount) && reached(progress.stock, rule.stockAmount),
    () => reached(progress.charge, rule.chargeGrowth),
    () => reached(progress.invited, rule.invited),
  ][Number(rule.unlockType) - 1]?.()
}

/** The user's coupons as they stand now. */
export function currentCoupons(world: World, user: User): UserCoupon[] {
  // Must come before the loop, which then judges the batches by the end they have just been given.
  followDepositReward(world, user)
  for (const coupon of coupons(user)) {
    if (coupon.status !== 0) continue
    // An open coupon isn't measured again, so it stays open even if a later withdrawal brings the
    // net deposits back below the target.
    if (coupon.limit && coupon.isUnlock !== true) follow(world, user, coupon, coupon.limit)
    // While a coupon is locked, the end of its rule also ends the coupon. Once it is open, only
    // its own limit counts.
    const ends = [coupon.limitTime, coupon.isUnlock === true ? undefined : coupon.limit?.limitTimeEnd]
    if (ends.some(end => end !== undefined && Number(end) <= world.clock.now())) coupon.status = 10
  }
  return coupons(user)
}

export function operations(world: World): void {
  world.operation('userCouponList', call => {
    const { user, body } = call
    const status = body.status === undefined ? undefined : numberOf(body.status)
    // No market, or 0, means all of them, and a coupon without a market fits each one.
    const market = numberOf(body.marketType, 0)
    const rows = currentCoupons(world, user).filter(
      one =>
        (status === undefined || one.status === status) &&
        (!market || !one.marketType || one.marketType === market) &&
        (body.isUnlock !== true || one.isUnlock === true),
    )
    return ok(
      pageOf(
        rows.map(coupon => inWords(coupon, call)),
        body,
      ),
    )
  })
}
