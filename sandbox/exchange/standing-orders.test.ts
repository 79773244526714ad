// @vitest-environment node
import Big from 'big.js'
import { afterEach, beforeEach, expect, it, test } from 'vitest'
import type { RepeatTask } from '../../src/features/exchange/tab/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { dueAt } from './standing-orders.ts'

// The rounds are counted from the first date, not from the one before, so February's 28th doesn't
// pull March down to the 28th as well.
test.each([
  [
    'the 31st comes on the last day of a shorter month, and on the 31st again',
    '2027-01-31T08:00Z',
    '1M',
    '02-28 03-31 04-30',
  ],
  ['every two weeks', '2027-01-31T08:00Z', '2W', '02-14 02-28 03-14'],
] as const)('%s', (_, begun, frequency, days) => {
  const found = [1, 2, 3].map(round => new Date(dueAt(Date.parse(begun), frequency, round)).toISOString())
  // Characters 5 to 10 of the ISO text are month and day, so 2027-02-28T08:00 becomes 02-28.
  expect(found.map(time => time.slice(5, 10)).join(' ')).toBe(days)
  expect(found.every(time => time.endsWith('T08:00:00.000Z'))).toBe(true)
})

let sandbox: Sandbox
let client: Client
// A sandbox of its own for each test, so clock, prices and orders never carry over. The orders
// that the demo user starts out with are deleted, since the tests take the first task for their
// own and expect an empty list after a fill.
beforeEach(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
  await client.steer('freeze-prices')
  for (const { taskId, type } of await tasks()) await client.call('deleteRepeatTask', { taskId, type })
})
afterEach(() => sandbox.stop())

const tasks = async () =>
  (await client.call<{ data: RepeatTask[] }>('getRepeatTask', { pageNum: 1, pageSize: 10 })).result.data
const available = async (symbol: string) =>
  new Big(
    (await client.call<{ availableBalance: string }>('symbolAvailableBalance', { account: 'FUNDS', symbol })).result
      .availableBalance,
  )
const pair = { coinPair: 'SOLUSD', baseCoin: 'SOL', targetCoin: 'USD', isReverse: 0 }
/**
 * Gives the difference in available money as plain decimal text, so that tests compare it exactly.
 * It follows one coin only; a test that needs both sides reads the other itself.
 */
const change = async (symbol: string, act: () => Promise<unknown>) => {
  const before = await available(symbol)
  await act()
  return (await available(symbol)).minus(before).toFixed()
}
/**
 * Orders are looked at once a second, so a move of two seconds gives each of them at least one
 * look.
 */
const seconds = (count: number) => client.steer('clock', { move: count * 1000 })
/**
 * Signs in again after the jump, so that the calls after it don't depend on how long a session
 * lasts.
 */
async function days(count: number) {
  await seconds(count * 86_400)
  await client.signIn(demo)
}

// The target only opens the gate. A buy at 150 that finds a price of 120 gets 1000 / 120 =
// 8.33333333 SOL, not the 6.67 of its target, and a sale of 2 at 250 brings 500.
test.each([
  ['buy', '1000', '150', 151, 120, 'USD -1000, SOL 8.33333333'],
  ['sell', '2', '200', 199, 250, 'USD 500, SOL -2'],
])(
  'an order to %s waits for its price and fills once, at what is paid then',
  async (side, amount, target, far, there, moved) => {
    await client.steer('price', { symbol: 'SOL', price: far })
    await client.steer('freeze-prices')
    await client.call('addSubscription', { ...pair, side, amount, triggerPrice: target, rept: 'no', frequency: 'no' })
    expect(await change('SOL', () => seconds(2))).toBe('0')
    // An `enabled` of 0 is a running order, 1 a paused one.
    expect(await tasks()).toMatchObject([{ type: 'fixprice', side, amount, price: target, enabled: 0 }])

    const dollars = await available('USD')
    const coins = await change('SOL', async () => {
      await client.steer('price', { symbol: 'SOL', price: there })
      await client.steer('freeze-prices')
      await seconds(2)
      // A second look at the same good price would fill the order again if it were still in the
      // list.
      await seconds(2)
    })
    expect(`USD ${(await available('USD')).minus(dollars).toFixed()}, SOL ${coins}`).toBe(moved)
    expect(await tasks()).toEqual([])
  },
)

it('pauses an order for whose price there is no money any more', async () => {
  await client.steer('price', { symbol: 'SOL', price: 160 })
  // Placing the order only checks the balance and sets nothing aside, so the purchase below can
  // still use the same money. The test works while the demo user has at least 3500 USD but less
  // than 4500.
  await client.call('addSubscription', { ...pair, side: 'buy', amount: '3500', triggerPrice: '150' })
  const spend = { coinPair: 'USDTUSD', baseCoin: 'USDT', targetCoin: 'USD', isReverse: 0, side: 'buy', amount: '1000' }
  const { result } = await client.call<{ rfqId: string }>('Askrfq', spend)
  await client.call('addOrder', { requestForQuoteId: result.rfqId, rept: 'no' })
  await client.steer('price', { symbol: 'SOL', price: 140 })
  expect(await change('SOL', () => seconds(2))).toBe('0')
  expect(await tasks()).toMatchObject([{ enabled: 1, executedAmount: '0' }])
})

it('buys at once and then in the rhythm that was chosen, but not for while it was paused', async () => {
  const ask = { ...pair, side: 'buy', amount: '100' }
  const { result } = await client.call<{ rfqId: string }>('Askrfq', ask)
  const order = () => client.call('addOrder', { requestForQuoteId: result.rfqId, rept: '1W' })
  // Both calls carry the same quote, and the second is given the answer stored by the first.
  expect(await change('USD', () => Promise.all([order(), order()])), 'a repeated tap buys once').toBe('-100')
  const [task] = await tasks()
  expect(task).toMatchObject({ rept: '1W', amount: '100', enabled: 0, executedAmount: '100' })
  const { taskId, type } = task!

  // Purchases fall due on days 7 and 14; the fifteenth day keeps the check clear of the exact
  // moment.
  expect(await change('USD', () => days(15)), 'two weeks').toBe('-200')
  await client.call('disableRepeatTask', { taskId, type })
  // Days 21 and 28 pass during the pause and are used up unbought, so the next purchase is the one
  // of day 35.
  expect(await change('USD', () => days(14))).toBe('0')
  await client.call('enableRepeatTask', { taskId, type })
  expect(await change('USD', () => seconds(2)), 'nothing is made up for').toBe('0')
  expect(await change('USD', () => days(7))).toBe('-100')
})

it('lets nobody else see or touch an order', async () => {
  await client.steer('price', { symbol: 'SOL', price: 160 })
  await client.call('addSubscription', { ...pair, side: 'buy', amount: '100', triggerPrice: '100' })
  const [{ taskId, type }] = (await tasks()) as [RepeatTask]
  const mara = await new Client(sandbox.url).signIn(friend)
  expect((await mara.call<{ total: number }>('getRepeatTask', {})).result.total).toBe(0)
  // The same 404 as for an order that doesn't exist, so the answer doesn't tell whether the id is
  // in use.
  expect((await mara.call('deleteRepeatTask', { taskId, type })).code).toBe(404)
  expect(await tasks()).toHaveLength(1)
})
