// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { C2CAdvert, C2CMerchantAdvert, C2CTradeOrder } from '../../src/features/p2p/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

const minute = 60_000
let sandbox: Sandbox
let lin: Client
let mara: Client
// A fresh sandbox for each test, so moved clocks, spent balances and taken offers do not leak into
// the next one.
beforeEach(async () => {
  sandbox = await startSandbox()
  ;[lin, mara] = await Promise.all([demo, friend].map(user => new Client(sandbox.url).signIn(user)))
})
afterEach(() => sandbox.stop())

/**
 * Gives back the code and not the result, since the tests also expect refusals. The pin travels
 * encrypted.
 */
const release = async (orderNo: string) =>
  (await mara.call('c2cOrderConfirmReceipt', { orderNo, tradePass: await mara.encrypt(friend.pin) })).code

/**
 * What is available, without coins that are set aside: a hold lowers it and a release raises it
 * again.
 */
async function balance(client: Client) {
  const { result } = await client.call<{ balance: string }>('symbolAvailableBalance', {
    account: 'FUNDS',
    symbol: 'USDT',
  })
  return Number(result.balance)
}

/**
 * Type 1 finds offers to sell, 0 offers to buy, as Lin sees them on the market. The name is
 * matched by its start, because Mara's shop is called more than Mara. An offer that is no longer
 * open makes this throw, which one test relies on.
 */
async function offerOf(name: string, type: 0 | 1) {
  const search = { pageNum: 1, pageSize: 50, type, faitType: 'CNY', coin: 'USDT' }
  const { result } = await lin.call<{ data: C2CAdvert[] }>('shopOrderList', search)
  const offer = result.data.find(({ shopName }) => shopName.startsWith(name))
  if (!offer) throw new Error(`no offer of ${name}`)
  return offer
}

const take = async (offer: C2CAdvert, amount: string) =>
  (await lin.call<string>('c2cOrderCreate', { shopOrderId: offer.orderNo, operType: 1, amount, payType: 3 })).result

/**
 * Asked as a given client, because the two sides see the same order differently, for example in
 * creator.
 */
async function orderOf(client: Client, orderId: string) {
  const { result } = await client.call<{ data: C2CTradeOrder[] }>('c2corderlist', { orderId })
  return result.data[0]!
}

it('gives the coins to the buyer only when the seller says that the money has come', async () => {
  const before = [await balance(lin), await balance(mara)]
  const no = await take(await offerOf('Mara', 1), '700')
  const { coinCount, name, creator } = await orderOf(lin, no)
  expect([name, creator, (await orderOf(mara, no)).creator]).toEqual(['Mara', true, false])
  expect((await lin.call('c2cOrderConfirmReceipt', { orderNo: no })).code, 'a buyer releases nothing').toBe(404)
  expect(await release(no), 'not before it is paid').toBe(400)
  await lin.call('c2corderalreadyPaid', { orderNo: no })
  expect((await lin.call('c2cOrderCancel', { orderNo: no, cancelMsg: '' })).code, 'nor cancelled after').toBe(400)
  // Paying alone moves no coins; they arrive after the release.
  expect(await balance(lin)).toBe(before[0])
  expect(await release(no)).toBe(200)
  expect(await release(no), 'once').toBe(400)
  expect(await balance(lin)).toBeCloseTo(before[0]! + Number(coinCount), 6)
  // Her balance was lowered when the offer was published, so the release takes nothing more from
  // it.
  expect(await balance(mara), 'her offer had set the coins aside').toBe(before[1])
})

it('gives a seller the coins back when nobody pays in time', async () => {
  const before = await balance(lin)
  const no = await take(await offerOf('Quiet', 0), '700')
  expect(await balance(lin)).toBeLessThan(before)
  // Quiet Corner is the merchant who never answers, so the order runs out and Lin, who sells here,
  // gets the held coins back.
  await lin.steer('clock', { move: 21 * minute })
  expect(await orderOf(lin, no)).toMatchObject({ status: 1, cancelMessage: '' })
  expect(await balance(lin)).toBe(before)
})

it('lets a late buyer pay, and settles an appeal', async () => {
  const before = await balance(lin)
  const no = await take(await offerOf('Slow', 0), '700')
  // Slow River pays late, but within these 13 minutes, so the order has reached status 2.
  await lin.steer('clock', { move: 13 * minute })
  expect((await orderOf(lin, no)).status).toBe(2)
  const appeal = { type: 2, orderNo: no, content: 'No money', feedback: '', attachments: [] }
  expect((await lin.call('c2cOrderAppeal', appeal)).code, 'too early').toBe(400)
  // Now 19 minutes in. The same appeal that was refused at 13 is accepted.
  await lin.steer('clock', { move: 6 * minute })
  expect((await lin.call('c2cOrderAppeal', appeal)).code).toBe(200)
  await lin.steer('p2p-settle', { order: no, winner: 'seller' })
  expect(await balance(lin)).toBe(before)
})

it('hands a mailed code and a deposit to whoever may use them only', async () => {
  // Lin has an account of type 3 from the seed and no offers, so the request passes the earlier
  // checks and fails at the mailed code.
  expect((await lin.call('c2cPayRemove', { payType: 3, emailCode: '000000' })).code).toBe(13000)
  const before = await balance(lin)
  expect((await lin.call('c2cShopApply')).code).toBe(200)
  expect(await balance(lin)).toBeCloseTo(before - 500, 6)
  expect((await lin.call('c2cShopApply')).code, 'once').toBe(400)
  // The clock has not been moved, so this refusal reaches the application before the review ends.
  await lin.steer('p2p-trader', { user: demo.email, status: 2 })
  expect(await balance(lin), 'whoever is refused has it back').toBe(before)
  expect((await lin.call('c2cShopApply')).code, 'and may try again').toBe(200)
})

it('frees the coins of a barred merchant’s offers with the deposit', async () => {
  const before = await balance(mara)
  await mara.steer('p2p-trader', { user: friend.email, shopBan: true })
  expect((await mara.call('c2cshopiceback', { status: 3, message: '' })).code).toBe(200)
  // One minute is more than the 30 seconds after which the deposit returns.
  await mara.steer('clock', { move: minute })
  const { result } = await mara.call<{ data: C2CMerchantAdvert[] }>('c2cShopOrderMyList', { pageNum: 1, pageSize: 10 })
  // Her sale and her purchase were still open, and the return of the deposit ended both.
  expect(result.data.map(({ status }) => status)).toEqual([2, 2])
  expect(await balance(mara), 'the deposit and one offer to sell').toBe(before + 500 + 400)
})

it('offers coins that nobody paid for again', async () => {
  const before = await offerOf('Mara', 1)
  await take(before, '2000')
  // One order can take 2000 at most, so two are needed. If the price is 7.20, the 400 coins are
  // worth 2880 and the second order takes the remaining 880.
  await take(before, String((await offerOf('Mara', 1)).maxAmount))
  await expect(offerOf('Mara', 1), 'all of it is taken').rejects.toThrow('no offer')
  await lin.steer('clock', { move: 21 * minute })
  // Neither order was paid. Both have run out, and the offer has its full number of coins back.
  expect((await offerOf('Mara', 1)).countNum).toBe(before.countNum)
})

it('keeps the deposit of a merchant who leaves until the last order has ended', async () => {
  const no = await take(await offerOf('Mara', 1), '700')
  // A paid order does not run out, so it stays open until Mara releases the coins.
  await lin.call('c2corderalreadyPaid', { orderNo: no })
  const { result } = await mara.call<{ data: C2CMerchantAdvert[] }>('c2cShopOrderMyList', { pageNum: 1, pageSize: 10 })
  // A merchant with open offers may not leave, so they go first. The running order is not
  // affected.
  for (const { orderNo } of result.data) await mara.call('c2cShopOrderCancel', { orderNo })
  expect((await mara.call('c2cShopCancel', { csMsg: '' })).code).toBe(200)
  const hasDeposit = async () => (await mara.call<{ isBond: boolean }>('c2cuserInfo')).result.isBond
  // The first attempt to return the deposit falls into this minute and finds the order unfinished;
  // a later one succeeds after the release.
  await mara.steer('clock', { move: minute })
  expect(await hasDeposit()).toBe(true)
  expect(await release(no)).toBe(200)
  await mara.steer('clock', { move: minute })
  expect(await hasDeposit()).toBe(false)
})

it('publishes an offer of the least there is, which others see', async () => {
  // The odd cent is the point: 0.0005 coins are worth 350.000005, rounded to 350.00. Divided by
  // the price, that is slightly under 0.0005 again, and rounding coinMin up restores it. Limit and
  // worth agree, so the offer stays open.
  const wanted = { coin: 'BTC', fiatType: 'CNY', orderType: 0, type: 0, payTypeList: [3], price: 700_000.01 }
  await mara.call('sendMailCaptcha', { email: friend.email, verificationCodeTypeEnum: 'MFA' })
  const emailCode = await mara.codeFor(friend.email)
  const offer = { ...wanted, sellCount: '0.0005', limitMinCount: '0.0005', limitMaxCount: '0.0005', emailCode }
  expect((await mara.call('c2cShopOrderAdd', offer)).code).toBe(200)
  // The seed gives Mara offers in USDT alone, so what is found under her name in BTC is the new
  // one.
  const search = { pageNum: 1, pageSize: 50, type: 0, faitType: 'CNY', coin: 'BTC' }
  const { result } = await lin.call<{ data: C2CAdvert[] }>('shopOrderList', search)
  expect(result.data.find(({ shopName }) => shopName.startsWith('Mara'))).toMatchObject({
    coinMin: '0.0005',
    coinMax: '0.0005',
  })
})
