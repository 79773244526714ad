// @vitest-environment node
import Big from 'big.js'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { StockHolding, StockOrder, StockOrderRequest } from '../../src/trading/stocks/records.ts'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import type { FundFlowRecord } from '../../src/money/bank/flows/records.ts'
import { bankAccounts, bankPlace } from '../bank/accounts.ts'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import type { User } from '../frame/index.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { type Share, shareOf } from '../markets/shares.ts'
import { grantCoupon } from '../rewards/coupons.ts'
import { statusAt } from '../markets/sessions.ts'
import { cashAt, deskOf, sharesAt } from './state.ts'

/**
 * One sandbox with one clock and one ledger serves the whole run. The tests build on each other,
 * as shares bought in early ones are offered and sold in later ones, so their order matters.
 */
let sandbox: Sandbox
let client: Client
let lin: User
const coke = shareOf('KO') as Share

beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
  lin = sandbox.world.people.byEmail(demo.email)!
})
afterAll(() => sandbox.stop())

const purchase: StockOrderRequest = {
  market: 'US',
  symbol: 'KO',
  timeInForce: 'DAY',
  orderType: 'MKT',
  actionType: 'BUY',
  orderingMethod: 'byQuantity',
  payType: 'FUND',
  quantity: '2',
}
/**
 * Later fields win, even when they are undefined, which is how an order by amount goes out without
 * the quantity of the default purchase.
 */
const order = (changes: Partial<StockOrderRequest> = {}) =>
  client.call<{ id: string } | null>('stockOrderCreate', { ...purchase, ...changes })
const rows = async <Row>(name: Parameters<Client['call']>[0], body: object = {}) =>
  (await client.call<{ data: Row[] }>(name, { pageNum: 1, pageSize: 50, market: 'US', ...body })).result.data
/**
 * An order may stand in either list, so both are asked for and searched together.
 */
const orderNamed = async (orderId: string) => {
  const lists = ['current', 'history'].map(queryType => rows<StockOrder>('stockorder', { queryType }))
  return (await Promise.all(lists)).flat().find(({ id }) => id === orderId)
}
/**
 * An order is taken first and filled afterwards, so the tests poll for status 3 for up to five
 * seconds.
 */
const filled = (id: string) => vi.waitUntil(async () => Number((await orderNamed(id))?.status) === 3, 5000)
const price = (amount: number) => client.steer('price', { symbol: 'KO', price: amount })
const worth = async () =>
  (await client.call<{ amount: number }>('amount', { assetType: 3, convertCoin: 'USD' })).result.amount
const cash = () => sandbox.world.ledger.balance(cashAt(lin, coke))

test('an order in a shut market sets money aside, and is filled at the opening', async () => {
  await client.steer('clock', { move: 12 * 60 * 60_000 })
  await client.steer('freeze-prices', {})
  const before = cash()
  const { id } = (await order()).result!
  expect(await orderNamed(id)).toMatchObject({ status: 0, timeInForce: 'DAY', canCancel: true })
  // Setting money aside leaves the balance as it was and raises only the frozen part; the balance
  // falls with the fill.
  expect([cash().eq(before), sandbox.world.ledger.frozen(cashAt(lin, coke)).gt(100)]).toEqual([true, true])
  await client.steer('open-market', { market: 'US' })
  await filled(id)
  const { filledCashAmount } = (await orderNamed(id))!
  expect(before.minus(cash()).toFixed(2)).toBe(new Big(filledCashAmount!).plus('2').toFixed(2))
})

test('a bank account pays its own orders, and nothing else does', async () => {
  const bank = bankAccounts(lin)[0]!
  const balance = () => sandbox.world.ledger.balance(bankPlace(lin, bank))
  const [before, funds] = [balance(), cash()]
  const { id } = (await order({ payType: 'BANK', accountId: bank.id })).result!
  await filled(id)
  const spent = before.minus(balance())
  // The funds are untouched, so the money came from the named account alone.
  expect([spent.gt(100), cash().eq(funds)]).toEqual([true, true])
  const [flow] = await rows<FundFlowRecord>('fundFlowPage', { accountIds: bank.number })
  expect(flow?.changeAmount).toBe(spent.neg().toFixed())
  // The user has no account with this id, so payerOf finds no payer.
  expect((await order({ payType: 'BANK', accountId: '1' })).code).toBe(404)
})

test('for so much money no more than that is spent, fees included', async () => {
  const before = cash()
  const { id } = (await order({ orderingMethod: 'byAmount', quantity: undefined, amount: '300' })).result!
  await filled(id)
  const spent = Number(before.minus(cash()))
  expect(spent).toBeLessThanOrEqual(300)
  // The lower bound shows that the sum is nearly used up: shares are cut to five decimals, and
  // what that leaves over is far below 0.1.
  expect(spent).toBeGreaterThan(299.9)
})

test('trial funds pay first and go back first, and serve once', async () => {
  await price(10)
  // The worth of everything else, at 10 and then at 50, is taken before the purchase, so that the
  // later differences show the trial shares alone.
  const othersAt10 = await worth()
  await price(50)
  const others = await worth()
  const { result } = await client.call<{ data: UserCoupon[] }>('userCouponList', { pageNum: 1, pageSize: 9, status: 0 })
  const trial = result.data.find(({ type }) => type === 'TRIAL')!
  const before = cash()
  // At 50 a share, 152 buys three shares for 150 with 2 in fees. The coupon lends 50 of it, which
  // leaves 102 for the user to pay.
  const wish = { orderingMethod: 'byAmount', quantity: undefined, amount: '152', userCouponId: trial.id } as const
  const { id } = (await order(wish)).result!
  await filled(id)
  expect(before.minus(cash()).toFixed(2)).toBe('102.00')
  // The first order set the status of the coupon to 1, so findCoupon no longer finds it.
  expect((await order(wish)).code, 'used').toBe(400)
  const holding = (await rows<StockHolding>('stockhold')).find(({ userCouponId }) => userCouponId === trial.id)
  expect(holding).toMatchObject({ holdTotal: '3', userCouponType: 'TRIAL' })
  // Of 150 in shares 50 are lent, and nobody owes what the shares no longer bring.
  expect((await worth()) - others).toBeCloseTo(100, 1)
  await price(10)
  // At 10 the three shares bring 30, less than the 50 lent. Only those 30 count as owed then, so
  // shares and debt cancel out instead of leaving a loss of 20.
  expect((await worth()) - othersAt10).toBeCloseTo(0, 1)

  // Sold by the platform itself when their time is over: at 60 they bring 180, less 2.01 in fees and 50 of trial funds.
  await price(60)
  const rest = cash()
  const reminders: object[] = []
  const forget = sandbox.world.onPublish(({ frame }) => {
    if (String(frame.type).includes('reminder')) reminders.push(frame.data as object)
  })
  // After 116 minutes 4 remain, so these shares may be held for 120, counted from their first
  // fill. The five minutes added below go past the end.
  await client.steer('clock', { move: 116 * 60_000 })
  await vi.waitUntil(() => reminders.length, 5000)
  forget()
  expect(reminders).toEqual([expect.objectContaining({ marketType: 2, remainingMinutes: 4 })])
  await client.steer('clock', { move: 5 * 60_000 })
  await price(60)
  await vi.waitUntil(() => cash().gt(rest), 5000)
  expect(cash().minus(rest).toFixed(2)).toBe('127.99')

  // Who names the coupon as if selling its shares pays for new ones all the same.
  const own = cash()
  // The field counts for sales only, so this is a plain purchase: two shares at 60 and 2 in fees
  // make 122.
  await filled((await order({ sellUserCouponId: trial.id })).result!.id)
  expect(own.minus(cash()).toFixed(2)).toBe('122.00')
})

const held = async (couponId: unknown) =>
  (await rows<StockHolding>('stockhold')).find(({ userCouponId }) => userCouponId === String(couponId))

test('a coupon against losses is settled with the last crumb of its shares, whatever that is worth', async () => {
  const coupon = grantCoupon(sandbox.world, lin, {
    type: 'COMPENSATE',
    name: 'Net',
    worth: { amount: 80, percent: 50 },
  })
  await price(60)
  await filled((await order({ quantity: '3', userCouponId: String(coupon.id) })).result!.id)
  await price(40)
  // Closing a position lets a sale of US shares have any size, which 2.99 and 0.01 need. The
  // coupon's id takes the shares from its packet instead of the plain ones.
  const sale = { actionType: 'SELL', isClosePosition: true, sellUserCouponId: String(coupon.id) } as const
  await filled((await order({ ...sale, quantity: '2.99' })).result!.id)
  const before = cash()
  // This crumb brings 0.40 before fees. As it is all that is left of the coupon's shares, the
  // order skips the test of whether a sale covers its fees.
  await filled((await order({ ...sale, quantity: '0.01' })).result!.id)
  // Half of the loss of 20 on each share, with the fees of both sales.
  expect([await held(coupon.id), cash().minus(before).toFixed(2)]).toEqual([undefined, '31.20'])
})

test('trial shares whose time ends in a closed market stay with their owner until it opens', async () => {
  const coupon = grantCoupon(sandbox.world, lin, { type: 'TRIAL', name: 'Late', worth: { maxHoldTime: 24 * 60 } })
  await filled((await order({ quantity: '1', userCouponId: String(coupon.id) })).result!.id)
  const { closesAt = 0 } = deskOf(lin).packets.find(packet => packet.coupon === coupon)!
  // startPacket moves an end in closed hours to the next regular opening, so the stored time
  // itself lies in trading hours.
  expect(statusAt('US', closesAt)).toBe('TRADING')
  await client.steer('clock', { move: closesAt - sandbox.world.clock.now() - 3_600_000 })
  // An hour before that time the shares are still held. The record gives the time in whole
  // seconds, while closesAt is in milliseconds.
  expect(await held(coupon.id)).toMatchObject({ coupon: { autoCloseTime: Math.floor(closesAt / 1000) } })
  await client.steer('open-market', { market: 'US' })
  await client.steer('clock', { move: 3_600_000 })
  await vi.waitUntil(async () => !(await held(coupon.id)), 5000)
})

test.each([
  ['less than a trading unit', { quantity: '0.5' }, 400],
  [
    'a part of what is held that is no whole lot',
    { market: 'HK', symbol: '01810', actionType: 'SELL', quantity: '150', isClosePosition: true },
    400,
  ],
  ['more than a single order may be', { quantity: '100000' }, 400],
  ['more money than there is', { quantity: '500' }, 50_000],
  ['shares that open orders offer', { actionType: 'SELL', orderType: 'LMT', limitPrice: '900', quantity: '8' }, 7777],
] as const)('%s is refused', async (_, changes, code) => {
  // The first offer of 8 shares is taken and sets them aside. The same offer again finds too few
  // free shares although the balance would cover it, hence 7777 and not 400. The first one stays
  // open for the next test.
  if (code === 7777) expect((await order(changes)).code).toBe(200)
  expect((await order(changes)).code).toBe(code)
})

test('selling a position cancels what was offered of it', async () => {
  // The balance includes the 8 shares still on offer. A closing sale reckons with the balance and
  // cancels that offer first, so it is not refused for want of free shares.
  const held = sandbox.world.ledger.balance(sharesAt(lin, coke)).toFixed()
  const { code } = await order({ actionType: 'SELL', quantity: held, isClosePosition: true, payType: undefined })
  expect(code).toBe(200)
  await vi.waitUntil(() => sandbox.world.ledger.balance(sharesAt(lin, coke)).eq(0), 5000)
})

test('a purchase that waited for the opening costs no more than it was taken for', async () => {
  await client.steer('clock', { move: 12 * 60 * 60_000 })
  await price(50)
  const { id } = (await order({ timeInForce: 'GTC' })).result!
  await price(60)
  await client.steer('open-market', { market: 'US' })
  // There is nothing to poll for when nothing should happen, so a fixed pause gives the order time
  // to be filled at 60 before it is found still open.
  await new Promise(resolve => setTimeout(resolve, 1200))
  expect((await orderNamed(id))?.status).toBe(0)
  // The order was taken at 50, and 51 is still within what it may cost, while 60 was not.
  await price(51)
  await filled(id)
})
