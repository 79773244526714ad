/*
 * Runs a prize wheel on which a win becomes a coupon only after a review. doLottery spends one of
 * the user's draws, lets drawPrize choose and stores a win as an unpaid draw. review then comes
 * back to that draw until the user is verified or the time for keeping it is over, and give grants
 * the coupon and marks the draw as paid. The stored draw is one object shared by the list, the
 * timer and the control for tests, so its mark keeps a prize from being paid twice.
 */
import type { LotteryRecord } from '../../src/features/rewards/lottery/records.ts'
import type { DemoPeople } from '../demo.ts'
import { numberOf, ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { hasPassed } from '../verification/verification.ts'
import { type Grant, grantCoupon } from './coupons.ts'
import { type Chance, drawPrize } from './prizes.ts'

const minute = 60_000
const eventId = 1001
/** When somebody looks at what was won, and how long it is kept for a user who isn't verified yet. */
const [reviewTakes, keptFor] = [10 * minute, 72 * 60 * minute]
/**
 * Answered as prizeType when nothing was won. It has nothing to do with the prize whose id is 5.
 */
const noPrize = 5

/** A prize without a type is none. */
type Prize = Chance & { id: number } & Partial<Pick<Grant, 'type' | 'worth'>>

/**
 * drawPrize takes the shares off a random number in this order until it falls below zero: 40 less
 * 15 is 25, less 30 is -5, so 40 brings the second prize. When a share changes, the others must
 * make up for it to keep the total at 100.
 */
const prizes: Prize[] = [
  { id: 1, name: ['5 USDT', '5 USDT'], share: 15, type: 'CASH' },
  { id: 2, name: ['Thanks for joining', '谢谢参与'], share: 30 },
  { id: 3, name: ['50 USD trial', '50 USD 体验金'], share: 15, type: 'TRIAL' },
  { id: 4, name: ['Fee rebate', '手续费返现'], share: 15, type: 'FEE' },
  { id: 5, name: ['1 KO share', '1 股 KO'], share: 5, type: 'STOCK' },
  { id: 6, name: ['Blind box', '盲盒'], share: 20, type: 'BLINDBOX' },
]

interface Draw {
  prize: Prize
  time: number
  /** The prize was looked at and given out. */
  isPaid: boolean
}

interface Draws {
  left: number
  /** The newest first. */
  made: Draw[]
}

const drawsOf = perUser((): Draws => ({ left: 0, made: [] }))

export function operations(world: World): void {
  /** What was won becomes a coupon. */
  function give(user: User, draw: Draw): void {
    const { type = 'CASH', name, worth } = draw.prize
    grantCoupon(world, user, { type, name, worth, ...(type === 'BLINDBOX' ? { boxId: '1' } : {}) })
    // Has to be set with the grant: a review that is still waiting on the clock sees it and stops.
    draw.isPaid = true
    notify(world, user, {
      type: 1,
      title: ['Your prize is here', '奖品已发放'],
      subTitle: ['Find it among your rewards', '请在我的奖励中查看'],
      link: '/pagesA/project/reward/index',
      linkType: 30,
    })
  }

  function review(user: User, draw: Draw): void {
    world.clock.after(reviewTakes, () => {
      // Exactly 72 hours is still in time, by the same limit as in getLotteryRecord, so a win is
      // listed for as long as it can be paid.
      if (draw.isPaid || world.clock.now() > draw.time + keptFor) return
      // Either kind of verification is enough. Without one the next look is planned, ten minutes
      // on.
      if (hasPassed(user, 'kyc') || hasPassed(user, 'kyb')) give(user, draw)
      else review(user, draw)
    })
  }

  world.operation(
    'getLotteryDetail',
    ({ body, say }) => {
      if (numberOf(body.eventId) !== eventId) return refuse(404, say('There is no such event', '活动不存在'))
      const rows = prizes.map(({ id, name }) => ({ id, prizeName: say(...name) }))
      return ok({ id: eventId, canDraw: true, prizes: rows })
    },
    { open: true },
  )

  world.operation(
    'getWinnerList',
    ({ say }) => {
      const won = prizes.filter(({ type }) => type)
      // Five prizes have a type, so the sixth name starts again with the first prize: 5 % 5 is 0.
      return ok(
        ['a***@mail.com', 'j***e', 'k***7', 'm***@mail.com', 's***i', 'w***g'].map((user, index) => ({
          user,
          reward: say(...(won[index % won.length] ?? prizes[0]!).name),
        })),
      )
    },
    { open: true },
  )

  world.operation('getLotteryTimes', ({ user }) => ok(drawsOf(user).left))

  world.operation('doLottery', ({ user, say }) => {
    const draws = drawsOf(user)
    if (draws.left <= 0) return refuse(400, say('You have no draws left', '抽奖次数已用完'))
    // The draw is spent whatever comes, also when nothing is won.
    draws.left--
    const prize = drawPrize(user, prizes)
    // A draw without a prize isn't stored, so it neither shows in the records nor waits for a
    // review.
    if (prize.type) {
      const draw = { prize, time: world.clock.now(), isPaid: false }
      draws.made.unshift(draw)
      review(user, draw)
    }
    return ok({ prizeId: prize.id, prizeType: prize.type ? 1 : noPrize })
  })

  world.operation('getLotteryRecord', ({ user, say }) =>
    ok(
      drawsOf(user)
        .made.filter(({ isPaid, time }) => isPaid || world.clock.now() <= time + keptFor)
        .map(({ prize, time }): LotteryRecord => ({
          prizeName: say(...prize.name),
          drawTime: new Date(time).toISOString(),
        })),
    ),
  )

  const named = (wanted: unknown): User => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    return user
  }
  // Sets the number of draws left, it doesn't add to it; without a count it becomes 1.
  world.control('draws', ({ user, count = 1 }) => (drawsOf(named(user)).left = numberOf(count)))

  // What a user has won is looked at now.
  world.control('lottery-review', ({ user: wanted }) => {
    const user = named(wanted)
    // Pays everything still unpaid, without asking for verification or for how long ago it was
    // won.
    const waiting = drawsOf(user).made.filter(({ isPaid }) => !isPaid)
    for (const draw of waiting) give(user, draw)
    return { given: waiting.length }
  })
}

export function history(_: World, { lin, mara }: DemoPeople): void {
  for (const user of [lin, mara]) drawsOf(user).left = 3
}
