// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type {
  ContractBillRecord,
  ContractOrder,
  ContractPosition,
  ContractPositionHistory,
} from '../../src/trading/contracts/records.ts'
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
/**
 * A function, so that the person is looked up at each call and the reset before each test is taken
 * into account.
 */
const place = () => ({
  uid: sandbox.world.people.byEmail(friend.email)?.uid ?? '',
  account: 'CONTRACT' as const,
  coin: 'USDT',
})
/**
 * Gives the balance first and the frozen part second. Frozen money is still contained in the
 * balance, so [4975, 4975] means that all of it is tied up.
 */
const money = () => [sandbox.world.ledger.balance(place()), sandbox.world.ledger.frozen(place())].map(Number)
/**
 * A market order for 100 contracts, long at 10x. The tests spread it and override only what
 * matters to them.
 */
const order = {
  price: '',
  orderVolumeType: 'CONTRACT',
  volume: '100',
  leverageLevel: 10,
  contractSymbolId: btc.id,
  orderType: 2,
  side: 'BUY',
}
const rowsOf = async <Row>(
  name: 'currentPosition' | 'totalHisPosition' | 'queryBill' | 'delegatingOrder' | 'historyOrder',
) => (await client.call<{ data: Row[] }>(name, { pageNum: 1, pageSize: 50 })).result.data

beforeEach(async () => {
  const before = new Client(sandbox.url)
  await before.steer('reset')
  client = await new Client(sandbox.url).signIn(friend)
  // Prices stand still from here on and move only when a test steers them, which is what makes
  // exact amounts possible below.
  await client.steer('freeze-prices')
  await client.steer('price', { symbol: 'BTC', price: 100_000 })
  // Booked straight into the ledger, without a bill. The account holds exactly 5000 when a test
  // starts.
  sandbox.world.ledger.book([{ ...place(), amount: 5000 }], { kind: 'deposit' })
})

test('a stop closes the position at its price, and balance, bills and history agree', async () => {
  expect((await client.call('createOrder', order)).code).toBe(200)
  const [position] = await rowsOf<ContractPosition>('currentPosition')
  const value = 100 * btc.multiplier * 100_000
  // At 10x a tenth of the order's worth is frozen as margin.
  expect(money()[1]).toBeCloseTo(value / 10, 3)
  expect((await client.call('closePosition', { ...position, orderType: 2, price: '', volume: '101' })).code).toBe(400)

  const protection = { positionId: position!.positionId, volume: '100', takeProfitPrice: '' }
  // For a long, a stop above the market of 100000 is on the wrong side; the one at 99000 after it
  // is accepted.
  expect((await client.call('otoPosition', { ...protection, stopLossPrice: '101000' })).code).toBe(400)
  expect((await client.call('otoPosition', { ...protection, stopLossPrice: '99000' })).code).toBe(200)
  await client.steer('price', { symbol: 'BTC', price: 98_900 })
  // Positions and orders are looked at every 500 ms of the world clock, so a move of 600 lets at
  // least one round pass.
  await client.steer('clock', { move: 600 })
  expect(await rowsOf('currentPosition')).toEqual([])
  const [balance, frozen] = money()
  expect(frozen).toBe(0)
  const bills = await rowsOf<ContractBillRecord>('queryBill')
  // The deposit is not among the bills, so the sum starts from 5000 and must arrive at the
  // balance.
  expect(bills.reduce((sum, { size }) => sum + Number(size), 5000)).toBeCloseTo(balance!, 5)
  const [closed] = await rowsOf<ContractPositionHistory>('totalHisPosition')
  // The realized profit equals the whole change of the balance, so fees are part of it.
  expect(Number(closed!.realizedPnl)).toBeCloseTo(balance! - 5000, 5)
})

test('an order without the money for it changes nothing, and one that waits gives its margin back', async () => {
  expect((await client.call('createOrder', { ...order, volume: '20000' })).code).toBe(50000)
  // The refused order must leave no trace: neither a fee nor a hold.
  expect(money()).toEqual([5000, 0])
  // Below the market of 100000, so this order to buy waits and only its margin is held.
  const limit = { ...order, orderType: 1, price: '90000', volume: '20' }
  const { result: orderIdStr } = await client.call<string>('createOrder', limit)
  expect(money()[1]).toBeGreaterThan(0)
  expect((await client.call('cancelOrder', { orderIdStr, contractSymbolId: btc.id })).code).toBe(200)
  expect(money()).toEqual([5000, 0])

  const { result: again } = await client.call<string>('createOrder', limit)
  await client.steer('price', { symbol: 'BTC', price: 89_999 })
  // Two rounds are needed, because an order of more than 9 contracts is filled by half first: 10,
  // then the other 10.
  for (let step = 0; step < 2; step++) await client.steer('clock', { move: 600 })
  expect(await rowsOf('delegatingOrder')).toHaveLength(0)
  const { result: filled } = await client.call<ContractOrder>('historyOrderDetail', { orderIdStr: again })
  expect(filled.dealDetail!.map(({ volume }) => volume)).toEqual(['10', '10'])
  expect(Number((await rowsOf<ContractPosition>('currentPosition'))[0]!.volume)).toBe(20)
})

test('a position whose margin is lost is closed by force, and no more than that is lost', async () => {
  await client.call('createOrder', { ...order, leverageLevel: 100, volume: '4000' })
  // A fall of 40 percent at 100x would cost forty times the margin if the closing price were not
  // capped.
  await client.steer('price', { symbol: 'BTC', price: 60_000 })
  await client.steer('clock', { move: 600 })
  const [closed] = await rowsOf<ContractPositionHistory>('totalHisPosition')
  expect(closed!.isForceClose).toBe(true)
  // The margin is about 4000; the further 400 leave room for the fees of opening and closing.
  expect(money()[0]).toBeGreaterThan(5000 - 4000 - 400)
  // Nobody who reads their orders afterwards takes it for open, and nobody is left to find out.
  expect((await rowsOf<ContractOrder>('historyOrder'))[0]).toMatchObject({
    kind: 'CLOSE',
    status: 2,
    dealVolume: '4000',
  })
  // A page of one message, so the notice of the liquidation has to be the first in the list.
  const { result } = await client.call<{ data: object[] }>('innerMsg', { pageNum: 1, pageSize: 1, lg: 'en' })
  expect(result.data).toMatchObject([{ msgInnerInfo: { title: 'Position liquidated' } }])
})

test('who orders all that there is pays the whole fee, out of the margin', async () => {
  expect((await client.call('createOrder', { ...order, leverageLevel: 10, volume: '500' })).code).toBe(200)
  // The fee of 25 and the margin of 4975 make up the 5000. The fee is taken out of the margin
  // instead of the order being refused for want of it.
  expect(money()).toEqual([4975, 4975])
  expect(await rowsOf('currentPosition')).toMatchObject([{ openTradeFee: '25', holdAmount: '4975' }])
  expect(await rowsOf('queryBill')).toMatchObject([{ type: 2, size: '-25' }])
})

test('a liquidation tells its own price and quantity, not those of parts that were closed before', async () => {
  await client.call('createOrder', { ...order, leverageLevel: 100, volume: '4000' })
  const [position] = await rowsOf<ContractPosition>('currentPosition')
  const part = { contractId: btc.id, positionId: position!.positionId, orderType: 2, price: '', volume: '1000' }
  // Closes 1000 of the 4000 at the market, which leaves 3000 for the liquidation.
  expect((await client.call('closePosition', part)).code).toBe(200)
  await client.steer('price', { symbol: 'BTC', price: 99_000 })
  await client.steer('clock', { move: 600 })
  // Quantity and price are those of the last close alone, while the opening fee still counts all
  // 4000 contracts: eight times the 25 paid for 500.
  expect(await rowsOf('totalHisPosition')).toMatchObject([
    { isForceClose: true, closeVolume: '3000', closePrice: '99000', openTradeFee: '200' },
  ])
})

test('what is merged with a position shares its stop, and says so much leverage as there is', async () => {
  await client.call('createOrder', { ...order, volume: '10' })
  const [{ positionId }] = (await rowsOf<ContractPosition>('currentPosition')) as [ContractPosition]
  await client.call('otoPosition', { positionId, volume: '10', takeProfitPrice: '', stopLossPrice: '99000' })
  // Ten contracts at 10x and ninety at 90x need equal margins, one share each. A hundred contracts
  // on two shares give a leverage of 50.
  await client.call('createOrder', { ...order, volume: '90', leverageLevel: 90 })
  expect(await rowsOf('currentPosition')).toMatchObject([{ positionId, volume: '100', leverageLevel: 50 }])
  await client.steer('price', { symbol: 'BTC', price: 98_900 })
  // The stop was set for 10, which was the whole position then, so it now closes all 100.
  await client.steer('clock', { move: 600 })
  expect(await rowsOf('currentPosition')).toEqual([])
})

test('a limit that the market has passed already is filled at the price of the market', async () => {
  await client.call('createOrder', { ...order, volume: '5' })
  const [position] = await rowsOf<ContractPosition>('currentPosition')
  const { positionId, avgPrice } = position!
  // An order to sell at 900 is reached at once with the market near 100000, and must not be filled
  // at 900.
  await client.call('closePosition', { contractId: btc.id, positionId, orderType: 1, price: '900', volume: '5' })
  await client.steer('clock', { move: 600 })
  const [closed] = await rowsOf<ContractPositionHistory>('totalHisPosition')
  expect(Number(closed!.closePrice) / Number(avgPrice)).toBeCloseTo(1, 2)
})

test('when a part has taken its profit, its stop stays for what is left, and the feed says so', async () => {
  await client.call('createOrder', order)
  const [position] = await rowsOf<ContractPosition>('currentPosition')
  const prices = { takeProfitPrice: '101000', stopLossPrice: '99000', closeProfitPrice: '101000' }
  await client.call('otoPosition', { positionId: position!.positionId, volume: '40', ...prices })
  await client.steer('price', { symbol: 'BTC', price: 101_100 })
  // Enough rounds for the whole path: the trigger places a limit order for 40, it fills as 20 and
  // 20, and a later round sees it filled and keeps the stop.
  for (let step = 0; step < 4; step++) await client.steer('clock', { move: 600 })
  const [rest] = await rowsOf<ContractPosition>('currentPosition')
  expect(rest).toMatchObject({ volume: '60', otoProfitPrice: '', otoLossPrice: '99000', pendingCloseVolume: '0' })
  await client.steer('price', { symbol: 'BTC', price: 98_900 })
  await client.steer('clock', { move: 600 })
  // The stop still covers 40 contracts, so 20 of the 60 are left, now without protection.
  expect(await rowsOf('currentPosition')).toMatchObject([{ volume: '20', otoLossPrice: '' }])
})

test('a profit that another order would take already waits its turn', async () => {
  await client.call('createOrder', order)
  const [position] = await rowsOf<ContractPosition>('currentPosition')
  const { positionId } = position!
  const prices = { takeProfitPrice: '105000', stopLossPrice: '', closeProfitPrice: '105000' }
  await client.call('otoPosition', { positionId, volume: '100', ...prices })
  // This order already claims all 100 contracts, so nothing is left for the take profit to close.
  const close = { contractId: btc.id, positionId, orderType: 1, price: '110000', volume: '100' }
  expect((await client.call('closePosition', close)).code).toBe(200)
  await client.steer('price', { symbol: 'BTC', price: 105_100 })
  await client.steer('clock', { move: 600 })
  // Though 105000 has been passed, only the order at 110000 may be waiting.
  const [waiting, ...others] = await rowsOf<ContractOrder>('delegatingOrder')
  expect([waiting?.price, others]).toEqual(['110000', []])

  await client.call('cancelOrder', { orderIdStr: waiting!.id, contractSymbolId: btc.id })
  // With the other order gone, the take profit places its own limit order in one round and is
  // filled by halves in the following ones.
  for (let step = 0; step < 4; step++) await client.steer('clock', { move: 600 })
  expect(await rowsOf('currentPosition')).toEqual([])
})

test('what trial funds have opened closes by itself at its time', async () => {
  const { id } = await client.steer<{ id: string }>('coupon', { user: friend.email, type: 'TRIAL', maxHoldTime: 10 })
  expect((await client.call('createOrder', { ...order, volume: '5', trialCouponId: id })).code).toBe(200)
  const [position] = await rowsOf<ContractPosition>('currentPosition')
  // autoCloseTime is in seconds and the world clock in milliseconds. The coupon allows ten
  // minutes.
  expect(position!.autoCloseTime! * 1000 - sandbox.world.clock.now()).toBeGreaterThan(9 * 60_000)
  await client.steer('clock', { move: 9 * 60_000 })
  expect(await rowsOf('currentPosition')).toHaveLength(1)
  // Nine minutes and then 61 seconds end just past the ten minutes.
  await client.steer('clock', { move: 61_000 })
  expect(await rowsOf('currentPosition')).toEqual([])
  expect((await rowsOf<ContractPositionHistory>('totalHisPosition'))[0]!.isExperienceGoldClose).toBe(true)
})
