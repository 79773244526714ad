// @vitest-environment node
import Big from 'big.js'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { StockFundsRecord, StockHolding, StockOrder } from '../../src/trading/stocks/records.ts'
import type { FundsTransaction } from '../../src/money/records/records.ts'
import { Client } from '../client.ts'
import { friend } from '../demo.ts'
import type { User } from '../frame/index.ts'
import { NotEnough } from '../frame/ledger.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { type Share, shareOf } from '../markets/shares.ts'
import { feesOf, totalOf } from './fees.ts'
import { cashAt, sharesAt } from './state.ts'
import { StockTrading } from './trading.ts'

test.each([
  ['US', 'BUY', 100, 20_000, '2.29'],
  ['US', 'SELL', 100, 20_000, '2.31'],
  ['US', 'SELL', 100_000, 20_000_000, '1301.80'],
  ['HK', 'BUY', 100, 500, '27.04'],
  ['HK', 'SELL', 100, 4_000_000, '6840.00'],
] as const)('a %s order to %s %i shares for %i costs %s in fees', (market, side, shares, amount, fees) => {
  // Compared in whole cents, so a smaller difference in the sum of the fees can pass unnoticed.
  expect(totalOf(feesOf(market, side, new Big(shares), new Big(amount))).toFixed(2)).toBe(fees)
})

/**
 * Shared by the tests below, which must run in order: the second sells shares that the first
 * bought.
 */
let sandbox: Sandbox
let client: Client
let mara: User
beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(friend)
  mara = sandbox.world.people.byEmail(friend.email)!
  // Booked straight into the ledger, without a statement record, so the statement can later be
  // compared with the spending alone. The constant apple is declared further down, but this hook
  // runs after the whole module has loaded.
  sandbox.world.ledger.book([{ ...cashAt(mara, apple), amount: 5000 }], { kind: 'deposit' })
})
afterAll(() => sandbox.stop())

const apple = shareOf('AAPL') as Share
const page = { pageNum: 1, pageSize: 50, market: 'US' }
/**
 * The body is spread last, so a test can override the page or the market.
 */
const rowsOf = async <Row>(name: Parameters<Client['call']>[0], body: object = {}) =>
  (await client.call<{ data: Row[] }>(name, { ...page, ...body })).result.data
const sum = (rows: { amount: unknown }[]) => rows.reduce((total, row) => total.plus(String(row.amount)), new Big(0))

test('a cancelled order frees what is left, and account, fund log and statement agree', async () => {
  const { world } = sandbox
  const trading = new StockTrading(world)
  const cash = cashAt(mara, apple)
  const wish = { share: apple, side: 'BUY', shares: new Big(10), limit: new Big(100) } as const
  // 50 shares at 100 take exactly the 5000 that is there, so it is the fees that make this fail.
  expect(() => trading.open(mara, { ...wish, shares: new Big(50) }), 'the fees must be there too').toThrow(NotEnough)

  const order = trading.open(mara, wish)
  // 10 shares at the limit of 100, plus 2.02 for the fees of the whole order.
  expect(Number(world.ledger.frozen(cash))).toBeCloseTo(1002.02, 2)
  // Filled below the limit: 4 shares at 99.5 cost 398, and the hold is then set anew for the other
  // 6.
  trading.fill(mara, order, new Big(4), new Big('99.5'))
  const [open] = await rowsOf<StockOrder>('stockorder')
  expect(open).toMatchObject({ id: order.id, status: 0, canCancel: true, filledQuantity: '4', dealpercent: '40%' })

  expect((await client.call('stockcancel', { orderId: order.id })).code).toBe(200)
  // An ended order makes the second attempt return false, which the operation answers with 400.
  expect((await client.call('stockcancel', { orderId: order.id })).code, 'only once').toBe(400)
  expect(Number(world.ledger.frozen(cash))).toBe(0)
  // Ended orders are found through the history query; status 4 is the one for an order cancelled
  // after a part was filled.
  const [ended] = await rowsOf<StockOrder>('stockorder', { orderId: order.id, queryType: 'history' })
  expect([ended?.status, ended?.canCancel]).toEqual([4, false])

  // The change since the deposit: 398 for the shares and 2 in fees, so -400.
  const spent = world.ledger.balance(cash).minus(5000).toFixed()
  expect(spent).toBe(sum([{ amount: '-398' }, { amount: '-2' }]).toFixed())
  expect(sum(await rowsOf<StockFundsRecord>('accountLogFundsLog')).toFixed()).toBe(spent)
  const statement = await rowsOf<FundsTransaction>('searchFundsTransactionList', { coinSymbol: 'USD' })
  expect(sum(statement).toFixed()).toBe(spent)
})

test('what was sold for less than it cost is a loss, and what an order offers can not be sold twice', async () => {
  const { world } = sandbox
  const trading = new StockTrading(world)
  const sale = trading.open(mara, { share: apple, side: 'SELL', shares: new Big(3), limit: new Big(90) })
  // Of the 4 shares from the test before, the open sale holds 3.
  expect(Number(world.ledger.available(sharesAt(mara, apple)))).toBe(1)
  // Without a limit this is a market order, which must hold its shares just the same.
  expect(() => trading.open(mara, { share: apple, side: 'SELL', shares: new Big(2) })).toThrow(NotEnough)
  trading.fill(mara, sale, new Big(3), new Big(90))

  // 3 shares sold at 90 that had cost 99.5 make 3 × -9.5 = -28.50; fees are not part of it.
  expect((await client.call<object>('stockAccount', { market: 'US' })).result).toMatchObject({ allYkAmount: '-28.50' })
  const [holding] = await rowsOf<StockHolding>('stockhold')
  // The sale takes its share of the cost away, 298.5 of 398, so the average of what remains does
  // not move.
  expect(holding).toMatchObject({ holdTotal: '1', canUseTotal: '1', avgPrice: '99.5' })
  const [sold] = await rowsOf<StockOrder>('stockorder', { queryType: 'history' })
  expect(sold).toMatchObject({ id: sale.id, status: 3, holdAvgPrice: '99.5', avgPrice: '90' })
})
