/*
 * Turns a user's first incoming payment into stock vouchers and opens the later ones as the user
 * trades. rewardDeposit sets the sum by the deposit's worth and the age of the account, spreads it
 * over three batches and remembers the granted coupons per user. followDepositReward compares
 * those batches with the user's orders. It opens the second batch first and notes the time,
 * because the conditions of the third are counted in days from then. No timer is involved: a batch
 * opens the first time somebody looks after its conditions are met.
 */
import Big from 'big.js'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { numberOf, ok, perUser, textOf, type User, type World } from '../frame/index.ts'
import { priceAt } from '../markets/prices.ts'
import { notify } from '../notices/notices.ts'
import { deskOf, filledAmount, type Order } from '../stocks/state.ts'
import { type Grant, grantCoupon, reword } from './coupons.ts'

const hour = 60 * 60_000
const day = 24 * hour

/** By how old the account is at most, what part of the first deposit comes on top. */
const stages = [
  { until: 4 * hour, share: 1 },
  { until: 12 * hour, share: 0.8 },
  { until: 48 * hour, share: 0.6 },
  { until: Infinity, share: 0.3 },
]
const mostInAll = 500
const mostEach = 50
const leastEach = 1

interface Batch {
  share: number
  /** How long it can be used from when it is unlocked. */
  lasts: number
  info: [english: string, chinese: string]
}

const symbols = ['AAPL', 'QQQ', 'SPY', 'GOOG']
const batches: Batch[] = [
  { share: 0.2, lasts: 48 * hour, info: ['For AAPL, QQQ, SPY and GOOG', '适用于 AAPL、QQQ、SPY、GOOG'] },
  {
    share: 0.3,
    lasts: 72 * hour,
    info: [
      'Opens after one US stock purchase with part 1 and one with your own money, each held for 24 hours',
      '使用第一批体验金和自有资金各买入一笔美股，并各持有 24 小时后解锁',
    ],
  },
  {
    share: 0.5,
    lasts: 144 * hour,
    info: [
      'Opens after 4, 6 and 10 US stock purchases on three days in a row, from the day on which part 2 opens',
      '自第二批解锁当日起，连续三天分别买入 4、6、10 笔美股后解锁',
    ],
  },
]

/** What each batch brought, and when the second one was unlocked. */
const givenTo = perUser((): { batches: UserCoupon[][]; secondAt?: number } => ({ batches: [] }))

/** Money that really comes in. What users send each other doesn't. */
const inflows = new Set(['deposit', 'bank-deposit', 'card-purchase', 'p2p'])
const depositsOf = (world: World, { uid }: User) =>
  world.ledger.records(uid, ({ kind, amount }) => inflows.has(kind) && amount.gt(0))

/**
 * The limits rise and each is exclusive, so an account of exactly 4 hours is already in the second
 * stage with a share of 0.8. The Infinity at the end makes sure that a stage is found.
 */
const stageOf = ({ registeredAt }: User, now: number) => stages.findIndex(({ until }) => now - registeredAt < until)

/** Vouchers of a size that one order can use. */
function split(sum: Big): Big[] {
  // 66 leaves a rest of 16 and one full voucher of 50; 100 leaves no rest and gives two full ones.
  const rest = sum.mod(mostEach)
  const full = Array.from({ length: Number(sum.minus(rest).div(mostEach)) }, () => new Big(mostEach))
  // A rest under 1 is dropped: 50.60 gives a single voucher of 50, and 0.90 gives none at all.
  return rest.gte(leastEach) ? [...full, rest] : full
}

/** To be called when money has come in: the first deposit brings trial funds for stocks, in three batches. */
export function rewardDeposit(world: World, user: User): void {
  // The deposit must be in the ledger already. A second inflow ends the matter for good, and it is
  // this count, not a mark, that prevents another reward, so call this once for each booking.
  const [deposit, ...earlier] = depositsOf(world, user)
  if (!deposit || earlier.length) return
  const { amount, coin, time } = deposit
  // Price and age are those at the time of the deposit, not of this call. A deposit worth 400,
  // made five hours after registration, counts as 320; one worth 700 would count as 560 and is cut
  // to 500.
  const worth = amount.times(priceAt(coin, time)).times(stages[stageOf(user, time)]!.share)
  const sum = worth.gt(mostInAll) ? new Big(mostInAll) : worth
  const give = ({ share, lasts, info }: Batch, index: number): UserCoupon[] => {
    // Only the first batch is open and has an end from the start. The others get their times when
    // they are unlocked, so waiting doesn't shorten their use.
    const grant: Grant = {
      type: 'TRIAL',
      name: [`First deposit, part ${index + 1} of 3`, `首充奖励第 ${index + 1} 批，共 3 批`],
      info,
      marketType: 2,
      isUnlock: index === 0,
      activeTime: index ? undefined : time,
      limitTime: index ? undefined : time + lasts,
    }
    // Rounded down to cents before it is split, so the vouchers never add up to more than the
    // batch's share.
    return split(sum.times(share).round(2, Big.roundDown)).map(size =>
      grantCoupon(world, user, { ...grant, worth: { amount: Number(size), maxHoldTime: 72 * 60, symbols } }),
    )
  }
  // The newest coupon stands on top, and the first part is the one that can be used.
  for (const index of [2, 1, 0]) givenTo(user).batches[index] = give(batches[index]!, index)
  // A sum of 1.50 makes 0.30, 0.45 and 0.75, all below the smallest voucher, so there is nothing
  // to announce.
  if (!givenTo(user).batches.flat().length) return
  notify(world, user, {
    type: 1,
    title: ['Your first-deposit reward is here', '首充奖励已发放'],
    subTitle: ['Trial funds for stocks, in three parts', '股票体验金，分三批解锁'],
    link: '/pagesA/project/reward/index',
    linkType: 30,
  })
}

/**
 * An order without fills lies at Infinity and so never counts as held long enough.
 */
const boughtAt = ({ fills }: Order) => fills.at(-1)?.time ?? Infinity

/** Purchases of American shares, none of which was sold within a day. */
function keptPurchases(user: User, now: number): Order[] {
  const { orders } = deskOf(user)
  // Shares bought with a voucher and with own money are told apart by their packet. One sale
  // counts against all purchases of the same share and packet in the day before it: after buying
  // at 10:00 and 12:00, a sale at 15:00 rules out both.
  const isSoldSoon = (bought: Order) =>
    orders.some(
      ({ side, share, packet, fills }) =>
        side === 'SELL' &&
        share === bought.share &&
        packet === bought.packet &&
        fills.some(({ time }) => time >= boughtAt(bought) && time < boughtAt(bought) + day),
    )
  return orders.filter(
    order =>
      order.side === 'BUY' &&
      order.share.market === 'US' &&
      order.packet?.coupon.type !== 'STOCK' &&
      boughtAt(order) + day <= now &&
      !isSoldSoon(order),
  )
}

const worthOf = (orders: Order[]) => orders.reduce((sum, order) => sum.plus(filledAmount(order)), new Big(0))

/** Unlocks the batches whose conditions are met. */
export function followDepositReward(world: World, user: User): void {
  const given = givenTo(user)
  const [first = [], second = [], third = []] = given.batches
  // Ends here for users without a reward and once everything is open, which spares the search
  // through the orders.
  if (![...second, ...third].some(({ isUnlock }) => !isUnlock)) return
  const now = world.clock.now()
  const unlock = (batch: UserCoupon[], lasts: number) => {
    for (const coupon of batch) {
      Object.assign(coupon, { isUnlock: true, activeTime: now, limitTime: now + lasts })
      // The text that named the conditions no longer applies, so it gives way to the one that
      // names the shares.
      reword(coupon, batches[0]!.info)
    }
  }
  const kept = keptPurchases(user, now)
  const isOwn = ({ packet }: Order) => !packet
  if (!given.secondAt) {
    // Coupons are compared as objects, so the batches must hold the granted coupons themselves,
    // not copies. An empty first batch can't be used and asks for nothing: a sum of 3 makes 0.60,
    // 0.90 and 1.50, which leaves a voucher in the third batch alone.
    const usedFirst = !first.length || kept.some(({ packet }) => packet && first.includes(packet.coupon))
    if (!usedFirst || !kept.some(isOwn)) return
    // Set even when the second batch is empty, since the days of the third are counted from it.
    given.secondAt = now
    unlock(second, batches[1]!.lasts)
    return
  }
  // Counts calendar days in UTC, not spans of 24 hours. If part 2 opens on Tuesday at 16:00, a
  // purchase at any hour of Tuesday is day 0 and one on Wednesday at 00:05 is day 1.
  const dayOf = (time: number) => Math.floor(time / day) - Math.floor(Number(given.secondAt) / day)
  const days = [4, 6, 10].map((count, index) => ({ count, orders: kept.filter(one => dayOf(boughtAt(one)) === index) }))
  const all = days.flatMap(({ orders }) => orders)
  // Compared over the three days together: what was bought with own money must be worth at least
  // as much as what vouchers paid for.
  const isOwnEnough = worthOf(all.filter(isOwn)).gte(worthOf(all.filter(one => !isOwn(one))))
  if (isOwnEnough && days.every(({ count, orders }) => orders.length >= count)) unlock(third, batches[2]!.lasts)
}

export function operations(world: World): void {
  world.operation('getUserInFundAwardInfo', ({ user }) => {
    const now = world.clock.now()
    if (depositsOf(world, user).length) {
      const given = givenTo(user).batches.flat()
      // The status turns to expired only when the coupons are looked through, so the time is
      // compared here too. Locked vouchers have no end yet and count as running.
      const isRunning = given.some(({ status, limitTime }) => status === 0 && Number(limitTime ?? Infinity) > now)
      return ok({ userInFundAwardStage: null, stageRestTime: 0, beSendEnd: isRunning ? 0 : 1 })
    }
    const stage = stageOf(user, now)
    // An account of 5 hours is at index 1 with 7 hours left, answered as stage 2 and 25,200
    // seconds. The last stage has no end, and its Infinity is answered as 0.
    const left = stages[stage]!.until - (now - user.registeredAt)
    const stageRestTime = left < Infinity ? Math.ceil(left / 1000) : 0
    return ok({ userInFundAwardStage: stage + 1, stageRestTime, beSendEnd: 1 })
  })

  world.control('age', ({ user: wanted, hours }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    // Only moves the registration; rewards that were already given stay as they are.
    user.registeredAt = world.clock.now() - numberOf(hours) * hour
  })
}
