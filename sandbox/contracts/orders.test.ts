// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type { ContractPosition } from '../../src/trading/contracts/records.ts'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import { Client } from '../client.ts'
import { friend } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { contracts } from '../markets/contracts.ts'

let sandbox: Sandbox
let client: Client

beforeAll(async () => {
  sandbox = await startSandbox()
})
afterAll(() => sandbox.stop())

const btc = contracts.find(({ symbol }) => symbol === 'btcusdt')!
const uid = () => sandbox.world.people.byEmail(friend.email)!.uid
/**
 * Has to name the same account and coin as placeOf in the trading code: margin is held there, and
 * money reads both of its figures from it.
 */
const place = () => ({ uid: uid(), account: 'CONTRACT' as const, coin: 'USDT' })
const money = () => [sandbox.world.ledger.balance(place()), sandbox.world.ledger.frozen(place())].map(Number)
/**
 * A market order (type 2; type 1 waits at a limit). Ten contracts of 0.001 BTC at 100,000 are
 * worth 1000 USDT, so leverage of 10 asks for a margin of 100.
 */
const order = {
  price: '1',
  orderVolumeType: 'CONTRACT',
  volume: '10',
  leverageLevel: 10,
  contractSymbolId: btc.id,
  orderType: 2,
  side: 'BUY',
}
const place10 = async (fields: object) => (await client.call('createOrder', { ...order, ...fields })).code

/**
 * Reads back the first row alone, so it relies on the newest coupon being listed first.
 */
async function couponOf(type: string, worth = {}) {
  await client.steer('coupon', { user: friend.email, type, name: type, ...worth })
  const { result } = await client.call<{ data: UserCoupon[] }>('userCouponList', { pageNum: 1, pageSize: 1 })
  return result.data[0]!.id
}
/**
 * 0 is a coupon that can be used, 1 one that a waiting order carries, 2 one that is used up;
 * undefined when it isn't among the first nine.
 */
const statusOf = async (id: UserCoupon['id']) => {
  const { result } = await client.call<{ data: UserCoupon[] }>('userCouponList', { pageNum: 1, pageSize: 9 })
  return result.data.find(coupon => coupon.id === id)?.status
}
const closeAll = () => client.call('closePositionAll', {})
const setPrice = (price: number) => client.steer('price', { symbol: 'BTC', price })

beforeEach(async () => {
  await new Client(sandbox.url).steer('reset')
  client = await new Client(sandbox.url).signIn(friend)
  await client.steer('freeze-prices')
  await setPrice(100_000)
  // These 200 USDT are the whole contract balance, from which the expected figures below start.
  sandbox.world.ledger.book([{ ...place(), amount: 200 }], { kind: 'deposit' })
})

test('the market decides the price of a market order, and the tolerance whether it is filled', async () => {
  await client.steer('slip', { symbol: 'BTC', rate: 0.02 })
  expect(await place10({ slippageRate: '0.01' })).toBe(400)
  expect(money()).toEqual([200, 0])
  expect(await place10({ slippageRate: '0.03' })).toBe(200)
  // Filled at 102,000, which is 2% above the set price: a value of 1020 at leverage 10 freezes
  // 102.
  expect(money()[1]).toBeCloseTo(102, 3)
})

test.each([
  ['more than the contract allows at once', { volume: '20001' }, 400],
  ['less than a contract', { volume: '0.0009', orderVolumeType: 'BASE' }, 400],
  ['more leverage than there is', { leverageLevel: 101 }, 400],
  ['a coupon of nobody', { trialCouponId: '1', trialCouponAmount: 5000 }, 400],
])('%s is refused', async (_, fields, code) => {
  expect([await place10(fields), money()]).toEqual([code, [200, 0]])
})

test('trial funds pay the margin once, for what the platform says they are worth, and bear the loss', async () => {
  const trialCouponId = await couponOf('TRIAL', { amount: 40 })
  const carried = { trialCouponId, trialCouponAmount: 5000 }
  // The limit lies under the market, so the order waits. Its margin is 95, of which the coupon
  // pays its own 40 and not the 5000 that the order claims: 55 are frozen.
  expect(await place10({ ...carried, orderType: 1, price: '95000' })).toBe(200)
  expect([money()[1], await statusOf(trialCouponId), await place10(carried)]).toEqual([55, 1, 400])
  await client.call('allback', {})
  // Nothing was filled, so cancelling frees the coupon as well as the money, and the next order
  // can carry it again.
  expect([money()[1], await statusOf(trialCouponId)]).toEqual([0, 0])

  expect(await place10(carried)).toBe(200)
  expect(money()[1]).toBeCloseTo(60, 3)
  const { result } = await client.call<{ data: ContractPosition[] }>('currentPosition', { pageNum: 1, pageSize: 9 })
  expect(result.data[0]).toMatchObject({ trailCouponInfo: { id: trialCouponId }, autoCloseTime: expect.any(Number) })
  await setPrice(95_000)
  const worth = await client.call<{ amount: number }>('amount', { assetType: 2, convertCoin: 'USDT' })
  // The loss of 50 isn't counted; only the opening fee of 0.5 is gone. Closing at 95,000 costs
  // another 0.475, hence the 199 below.
  expect(worth.result.amount).toBeCloseTo(199.5, 0)
  await closeAll()
  const [balance, frozen] = money()
  expect([Math.round(balance!), frozen, await statusOf(trialCouponId)]).toEqual([199, 0, 2])
})

test('a coupon against losses gives back its share of them when the position is closed', async () => {
  // Half of the loss stays below the cap of 30, so the cap doesn't cut it.
  const couponId = await couponOf('COMPENSATE', { amount: 30, percent: 50 })
  await place10({ couponId })
  await setPrice(96_000)
  await closeAll()
  // 40 were lost and 20 given back, and about 1 went for fees.
  expect(Math.round(money()[0]!)).toBe(179)
})

test('where contracts are restricted, the disclosure comes first and leverage is refused', async () => {
  const set = (flags: object) => client.steer('user', { user: friend.email, ...flags })
  await set({ region: 'CAN', hasRiskDisclosure: false })
  expect(await place10({})).toBe(14300)
  await set({ hasRiskDisclosure: true, contractLimitedByGeoBlockArea: true })
  // At leverage 1 a single contract needs 100 USDT, which the balance covers; ten would need 1000.
  expect([await place10({}), await place10({ leverageLevel: 1, volume: '1' })]).toEqual([14301, 200])
})
