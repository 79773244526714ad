// @vitest-environment node
import Big from 'big.js'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import type { User } from '../frame/index.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { shareOf } from '../markets/shares.ts'
import { StockTrading } from '../stocks/trading.ts'

/**
 * One sandbox serves all the tests here, so money, coupons and the moved clock carry over from one
 * to the next. That is why the tests compare with a balance or count taken just before.
 */
let sandbox: Sandbox
let client: Client
let lin: User

beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
  // The user object inside the sandbox, which lets a test read the ledger or trade directly next
  // to the calls over HTTP.
  lin = sandbox.world.people.byEmail(demo.email)!
})
afterAll(() => sandbox.stop())

/**
 * Fields that the control doesn't know by name, such as amount or feeRate, become the worth of the
 * coupon. The type serves as its name too.
 */
const grant = async (type: string, fields: object = {}) =>
  (await client.steer<{ id: string }>('coupon', { user: demo.email, name: type, type, ...fields })).id
/**
 * Finds the coupon by its id, and gives undefined when it isn't among the first 99.
 */
const couponNamed = async (id: string) => {
  const { result } = await client.call<{ data: UserCoupon[] }>('userCouponList', { pageNum: 1, pageSize: 99 })
  return result.data.find(one => one.id === id)
}
const funds = (coin = 'USDT') => sandbox.world.ledger.balance({ uid: lin.uid, account: 'FUNDS', coin })

test('cash is paid out once, however often it is claimed', async () => {
  const id = await grant('CASH', { amount: 7 })
  const before = funds()
  const claim = () => client.call('useCaseCoupon', { userCouponId: id })
  // Both claims are on their way before either is answered. Which one wins is open, so the codes
  // are sorted before they are compared.
  const answers = await Promise.all([claim(), claim()])
  expect(answers.map(({ code }) => code).toSorted((a, b) => a - b)).toEqual([200, 400])
  expect(funds().minus(before).toFixed()).toBe('7')
  expect(await couponNamed(id)).toMatchObject({ status: 2 })
})

test('free shares wait for their market, cost nothing, and are sold for the user when their time is over', async () => {
  // Prices stand still from here on, so the 50 set below still holds when the shares are sold.
  await client.steer('freeze-prices', {})
  const id = await grant('STOCK', { amount: 2, symbol: 'KO', maxHoldTime: 60 })
  const before = funds('USD')
  await client.steer('price', { symbol: 'KO', price: 50 })
  const { code } = await client.call('useStockCoupon', { userCouponId: id })
  // The claim may meet an open or a closed market, so this is checked only for the answer 7777:
  // the coupon is then in use, but its shares aren't open yet.
  if (code === 7777) expect(await couponNamed(id)).toMatchObject({ status: 1, stockOpen: false })
  await client.steer('open-market', { market: 'US' })
  await vi.waitUntil(async () => (await couponNamed(id))?.stockOpen, 5000)
  expect(funds('USD').eq(before)).toBe(true)
  // One minute more than the 60 that the shares may be held.
  await client.steer('clock', { move: 61 * 60_000 })
  await vi.waitUntil(() => funds('USD').gt(before), 5000)
  // Two shares at 50 bring 100. The bound of 90 leaves room for what the sale itself takes off.
  expect(Number(funds('USD').minus(before))).toBeGreaterThan(90)
  expect(await couponNamed(id)).toMatchObject({ status: 2 })
})

test('a part of the trading fees comes back, up to the amount of the coupon', async () => {
  const id = await grant('FEE', { feeRate: 50, feeAmount: 0.3 })
  expect((await client.call('useFeeCoupon', { userCouponId: id })).code).toBe(200)
  const before = funds()
  const order = { contractSymbolId: 1, side: 'BUY', orderType: 2, leverageLevel: 10, orderVolumeType: 'QUOTE' }
  // Half of the fee on this order has to reach 0.3 for the limit to show, so the fee must be at
  // least 0.6, or 0.03% of 2000.
  expect((await client.call('createOrder', { ...order, volume: '2000' })).code).toBe(200)
  // Rebates are settled by a timer of the sandbox and not by the order itself, so the money
  // arrives a little later.
  await vi.waitUntil(() => funds().gt(before), 5000)
  expect(funds().minus(before).toFixed()).toBe('0.3')
  expect(await couponNamed(id)).toMatchObject({ status: 2, useInfo: '{"remain":"0"}' })
})

test('fees come back for shares that the user paid, and not for those that a coupon paid', async () => {
  await client.steer('freeze-prices', {})
  await client.steer('open-market', { market: 'US' })
  await client.call('useFeeCoupon', {
    userCouponId: await grant('FEE', { feeRate: 100, feeAmount: 50, marketType: 2 }),
  })
  const before = funds()
  // Claimed while the rebate is already running. If its fees counted, the sum at the end would be
  // too high.
  const gift = await grant('STOCK', { amount: 2, symbol: 'KO' })
  expect((await client.call('useStockCoupon', { userCouponId: gift })).code).toBe(200)
  const trading = new StockTrading(sandbox.world)
  const wish = { share: shareOf('KO')!, side: 'BUY', shares: new Big(3) } as const
  const order = trading.open(lin, wish)
  // Filled completely in one go, so the first fill carries the whole fee.
  trading.fill(lin, order, order.shares, trading.priceOf(wish.share))
  await vi.waitUntil(() => funds().gt(before), 5000)
  // With a rate of 100 and a limit of 50, the fee comes back in full. marketType 2 keeps the fees
  // of contracts out of the sum.
  expect(funds().minus(before).toFixed()).toBe(order.fills[0]?.platformFee.toFixed())
})

test('a locked coupon opens when enough was deposited in its time', async () => {
  // The time starts now, so that deposits made by earlier tests don't help to unlock it.
  const limit = { unlockType: 2, chargeGrowth: 100, limitTimeStart: sandbox.world.clock.now() }
  const id = await grant('FEE', { limit })
  const use = async () => (await client.call('useFeeCoupon', { userCouponId: id })).code
  expect(await use()).toBe(400)
  // 60 is short of the 100 asked for; the second deposit makes it 120.
  await client.steer('deposit', { user: demo.email, coin: 'USDT', amount: 60 })
  expect(await couponNamed(id)).toMatchObject({ isUnlock: false })
  await client.steer('deposit', { user: demo.email, coin: 'USDT', amount: 60 })
  expect(await use()).toBe(200)
})

test('a box opens once, for its owner alone, and its prize is a coupon', async () => {
  const { result } = await client.call<{ data: { id: string }[] }>('getUserBoxList', { pageNum: 1, pageSize: 9 })
  const box = { userBoxId: result.data[0]?.id }
  const other = await new Client(sandbox.url).signIn(friend)
  // Tried before Lin draws, so the draw below also shows that a stranger's attempt doesn't use up
  // the box.
  expect((await other.call('drawBox', box)).code).toBe(404)
  // Takes chance out of the draw, so the type of the coupon can be checked.
  await client.steer('next-prize', { user: demo.email, prize: '5 USDT in cash' })
  const drawn = await client.call<{ userCouponId: string }>('drawBox', box)
  expect(await couponNamed(drawn.result.userCouponId)).toMatchObject({ type: 'CASH', status: 0 })
  expect((await client.call('drawBox', box)).code).toBe(400)
})

test('a draw is taken off, and what it won is given out after a look at it', async () => {
  const left = async () => (await client.call<number>('getLotteryTimes', { eventId: 1001 })).result
  await client.steer('draws', { user: demo.email, count: 1 })
  await client.steer('next-prize', { user: demo.email, prize: 'Fee rebate' })
  const draw = async () => (await client.call('doLottery', { eventId: 1001 })).code
  // The elements are awaited from left to right: the only draw succeeds, none is left, and the
  // next is refused.
  expect([await draw(), await left(), await draw()]).toEqual([200, 0, 400])
  const rebates = async () => {
    const question = { pageNum: 1, pageSize: 50, status: 0 }
    const { result } = await client.call<{ data: UserCoupon[] }>('userCouponList', question)
    return result.data.filter(({ name }) => name === 'Fee rebate').length
  }
  // Counted after the draw but before the clock moves, so a prize handed out at once would make
  // the test fail.
  const before = await rebates()
  await client.steer('clock', { move: 11 * 60_000 })
  expect(await rebates()).toBe(before + 1)
  // The time that passed has already released the prize, so a review by hand finds nothing more to
  // give.
  expect(await client.steer('lottery-review', { user: demo.email }), 'given out already').toEqual({ given: 0 })
})
