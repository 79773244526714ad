// @vitest-environment node
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { Client } from '../client.ts'
import { newcomer } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { deskOf, isOpen as isWaiting } from '../stocks/state.ts'

/**
 * Set once in beforeAll and used by the single test below, whose steps build on each other:
 * orders, vouchers and the moved clock all carry over.
 */
let sandbox: Sandbox
let client: Client

const hour = 60 * 60_000

beforeAll(async () => {
  // A Monday on which New York trades, as on the days that follow.
  sandbox = await startSandbox({ now: Date.parse('2026-05-04T15:00:00Z') })
  client = await new Client(sandbox.url).signIn(newcomer)
})
afterAll(() => sandbox.stop())

/**
 * The list has the newest coupon on top, so turning it round gives back the order of granting:
 * within a part the full vouchers first, then the remainder.
 */
const vouchers = async () => {
  const { result } = await client.call<{ data: UserCoupon[] }>('userCouponList', { pageNum: 1, pageSize: 99 })
  const read = result.data.map(({ id, name, isUnlock, extraInfo }) => {
    const { amount } = JSON.parse(String(extraInfo)) as { amount: number }
    return { id, part: Number(/part (\d)/.exec(name)?.[1]), amount, isUnlock }
  })
  return read.toReversed()
}
const amountsOf = (list: Awaited<ReturnType<typeof vouchers>>, part: number) =>
  list.filter(one => one.part === part).map(({ amount }) => amount)
const isOpen = async (part: number) => (await vouchers()).find(one => one.part === part)?.isUnlock

async function buy(symbol: string, coupon?: UserCoupon['id']): Promise<number> {
  const { code } = await client.call('stockOrderCreate', {
    symbol,
    market: 'US',
    actionType: 'BUY',
    orderType: 'MKT',
    orderingMethod: 'byQuantity',
    quantity: '1',
    ...(coupon === undefined ? {} : { userCouponId: coupon }),
  })
  return code
}
/**
 * A purchase is dated by its last fill, so this has to pass before the clock is moved. It gives up
 * after five seconds of real time.
 */
const filled = () =>
  vi.waitUntil(() => !deskOf(sandbox.world.people.byEmail(newcomer.email)!).orders.some(isWaiting), 5000)

test('the first deposit brings what the rules promise, once, and each part opens by its own conditions', async () => {
  await client.steer('verification', { user: newcomer.email, status: 'PASS', applyForCf: 1, kyc: 'PASS' })
  await client.steer('user', {
    user: newcomer.email,
    riskAssessmentQuestionnairePassed: true,
    hasRiskDisclosure: true,
  })
  const deposit = (coin: string, amount: number) => client.steer('deposit', { user: newcomer.email, coin, amount })
  await deposit('USDT', 330)
  await deposit('USD', 30_000)
  const given = await vouchers()
  // 330 counts in full: 20, 30 and 50 percent of it are 66, 99 and 165, cut into pieces of 50 and
  // a rest. The 30,000 that follow add nothing.
  expect([1, 2, 3].map(part => amountsOf(given, part))).toEqual([
    [50, 16],
    [50, 49],
    [50, 50, 50, 15],
  ])
  expect([await isOpen(1), await isOpen(2)]).toEqual([true, false])

  const first = given.find(({ part }) => part === 1)!.id
  // TSLA isn't among the shares the vouchers are for, and the refused order leaves the voucher
  // free for AAPL.
  expect(await buy('TSLA', first)).toBe(400)
  expect(await buy('AAPL', first)).toBe(200)
  // Without a coupon this is the purchase with own money that part 2 asks for as well.
  expect(await buy('QQQ')).toBe(200)
  await filled()
  await client.steer('clock', { move: 23 * hour })
  expect(await isOpen(2)).toBe(false)
  // 23 and 2 hours make 25, past the day for which both purchases must be held.
  await client.steer('clock', { move: 2 * hour })
  expect([await isOpen(2), await isOpen(3)]).toEqual([true, false])

  for (const count of [4, 6, 10]) {
    for (let made = 0; made < count; made++) expect(await buy('SPY')).toBe(200)
    await filled()
    // Goes on to the next day of the row; after the last round it lets the ten purchases reach
    // their 24 hours.
    await client.steer('clock', { move: 24 * hour })
  }
  expect(await isOpen(3)).toBe(true)
})
