// @vitest-environment node
import Big from 'big.js'
import { afterAll, beforeEach, expect, test } from 'vitest'
import type { StockCloseAllResult, StockCloseInfo, StockHolding, StockOrder } from '../../src/trading/stocks/records.ts'
import { Client } from '../client.ts'
import { friend } from '../demo.ts'
import type { User } from '../frame/index.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { type Share, shareOf } from '../markets/shares.ts'
import { cashAt } from './state.ts'
import { StockTrading } from './trading.ts'

let sandbox: Sandbox
let client: Client
let mara: User
let trading: StockTrading
const [apple, geely] = ['AAPL', '00175'].map(code => shareOf(code) as Share) as [Share, Share]

beforeEach(async () => {
  // There is nothing to stop before the first test. Later each test stops the sandbox of the one
  // before, and afterAll stops the last.
  await sandbox?.stop()
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(friend)
  mara = sandbox.world.people.byEmail(friend.email)!
  // Works on the same world as the server, so orders opened and filled here directly are seen by
  // the client's calls.
  trading = new StockTrading(sandbox.world)
  for (const share of [apple, geely]) {
    // The American and the Hong Kong share are paid from the cash of their own market, so both
    // need a deposit.
    sandbox.world.ledger.book([{ ...cashAt(mara, share), amount: 500_000 }], { kind: 'deposit' })
  }
})
afterAll(() => sandbox.stop())

/**
 * Fills the order by hand at the present price, so the shares are there whether or not the market
 * is open.
 */
function buy(share: Share, shares: number): void {
  const order = trading.open(mara, { share, side: 'BUY', shares: new Big(shares) })
  trading.fill(mara, order, new Big(shares), trading.priceOf(share))
}
const rowsOf = async <Row>(name: 'stockhold' | 'stockorder') =>
  (await client.call<{ data: Row[] }>(name, { pageNum: 1, pageSize: 50 })).result.data

test('selling everything sells what can be sold now, and what an open order had offered', async () => {
  buy(apple, 10)
  buy(geely, 250)
  // The limit is far above the price, so the order stays open and holds back 4 of the 10 shares
  // until it is cancelled.
  trading.open(mara, { share: apple, side: 'SELL', shares: new Big(4), limit: new Big(9999) })
  // Only the US market is opened. Apple can be sold at once, while the order for Geely has to
  // wait.
  await client.steer('open-market', { market: 'US' })

  const info = (await client.call<StockCloseInfo>('queryStockCloseInfo', { closeType: 2 })).result
  expect(info).toMatchObject({ orderCancel: 1, orderWillCancelSymbolsUs: ['AAPL'], orderWillCancelSymbolsHk: [] })
  // AAPL is named twice but counts once: one sale done, one waiting.
  const reply = await client.call<StockCloseAllResult>('stockCloseAll', { symbols: ['AAPL', '00175', 'AAPL'] })
  expect(reply.result).toEqual({ closeResult: 2, closeCount: 1, waitCount: 1, splitCount: 0 })

  // The 250 Geely shares are still held, but none can be used, as the waiting order has offered
  // them all.
  expect((await rowsOf<StockHolding>('stockhold')).map(({ symbol, canUseTotal }) => [symbol, canUseTotal])).toEqual([
    ['00175', '0'],
  ])
  expect((await rowsOf<StockOrder>('stockorder')).map(({ symbol, priceoramount }) => [symbol, priceoramount])).toEqual([
    ['00175', '250'],
  ])
})

test('an order waits for another price only while nothing of it is filled, and holds the money for it', async () => {
  const order = trading.open(mara, { share: apple, side: 'BUY', shares: new Big(10), limit: new Big(100) })
  const reprice = async (price: string) => (await client.call('modifyOrder', { orderId: order.id, price })).code
  const frozen = () => Number(sandbox.world.ledger.frozen(cashAt(mara, apple)))

  expect(await reprice('120.5')).toBe(200)
  // 10 shares at 120.5 make 1205, and 2.02 is held on top of that.
  expect(frozen()).toBeCloseTo(1207.02, 2)
  expect((await rowsOf<StockOrder>('stockorder'))[0]?.wtPrice).toBe('120.50')
  // 10 shares at 60000 would take 600000, more than the 500000 paid in. The refusal must leave the
  // old price's hold untouched.
  expect(await reprice('60000')).toBe(7777)
  expect(frozen()).toBeCloseTo(1207.02, 2)
  // One share of ten is enough to fix the price of the order.
  trading.fill(mara, order, new Big(1), new Big(120))
  expect(await reprice('110')).toBe(400)
})

test('who holds no shares can send none to another broker', async () => {
  const request = { direction: 'out', fromName: 'Zelvora', fromAccount: 'Mara', toName: 'IBKR', toAccount: 'U1' }
  // The same request is sent twice, so only the share bought in between can explain the different
  // replies.
  const apply = async () => (await client.call('recordStock', request)).code
  expect(await apply()).toBe(400)
  buy(apple, 1)
  expect(await apply()).toBe(200)
})
