// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { C2CAdvert } from '../../src/features/p2p/records.ts'
import type { RfqQuote } from '../../src/money/quotes/records.ts'
import { bankAccounts } from '../bank/accounts.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { holdWithdrawals } from './checks.ts'
import type { OperationAddress, User } from './index.ts'
import { type Sandbox, startSandbox } from './server.ts'

/**
 * Filled once in beforeAll and shared by the tests below. The sale and the quote are ids of
 * business begun before the hold, which the table then tries to finish.
 */
let sandbox: Sandbox
let lin: Client
let mara: Client
let users: { lin: User; mara: User }
let sale = ''
let quote = ''

async function offers(type: 0 | 1): Promise<C2CAdvert[]> {
  const search = { pageNum: 1, pageSize: 50, type, faitType: 'CNY', coin: 'USDT' }
  const { result } = await lin.call<{ data: C2CAdvert[] }>('shopOrderList', search)
  return result.data.filter(({ shopName }) => shopName.startsWith('Mara'))
}
const take = async (type: 0 | 1) => {
  const [offer] = await offers(type)
  return lin.call<string>('c2cOrderCreate', { shopOrderId: offer?.orderNo, operType: 1, amount: '200', payType: 3 })
}

// The holds come last, because the steps before them prepare what is to be refused. Lin buys from
// Mara and reports the payment, so that handing over the coins is Mara's next step; the quote
// names Mara as the one who gets the proceeds.
beforeAll(async () => {
  sandbox = await startSandbox()
  ;[lin, mara] = await Promise.all([demo, friend].map(user => new Client(sandbox.url).signIn(user)))
  const { people } = sandbox.world
  users = { lin: people.byEmail(demo.email)!, mara: people.byEmail(friend.email)! }
  await lin.steer('bank-account', { user: friend.email, coin: 'USD' })
  sale = (await take(1)).result
  await lin.call('c2corderalreadyPaid', { orderNo: sale })
  const { result } = await lin.call<RfqQuote>('Askrfq', {
    ...{ coinPair: 'BTCUSDT', baseCoin: 'BTC', targetCoin: 'USDT', amount: '0.01', isReverse: 0, side: 'sell' },
    ...{ transferOut: 1, transferJsonStr: JSON.stringify({ withdrawType: 3, symbol: 'USDT', token: friend.email }) },
  })
  quote = result.rfqId
  holdWithdrawals(sandbox.world, users.lin)
  holdWithdrawals(sandbox.world, users.mara)
})
afterAll(() => sandbox.stop())

const bankOf = (user: User) => bankAccounts(user).find(({ coin }) => coin === 'USD')?.id
const sum = { coinSymbol: 'USD', amount: '5' }

// Each row gives a title, who calls, the operation and its request. The requests are functions
// because the table is built before beforeAll has filled users, sale and quote. Some are
// deliberately thin, such as the empty one: the pause has to answer before the fields are looked
// at.
it.each<[string, 'lin' | 'mara', OperationAddress, () => object | Promise<object>]>([
  ['a withdrawal', 'lin', 'withdraw', () => ({ symbol: 'USDT', amount: '5', tradePass: 'x' })],
  ['a payment to another bank', 'lin', 'createWithDraw', () => ({ sourceAccountId: bankOf(users.lin), amount: '5' })],
  [
    'a payment from bank account to bank account',
    'lin',
    'createTransfers',
    () => ({ ...sum, sourceAccountId: bankOf(users.lin), destinationCounterpartyId: bankOf(users.mara) }),
  ],
  [
    "a payment from the balance to somebody's bank account",
    'lin',
    'qxTransferRail',
    () => {
      // Names Lin as receiver although the bank account is Mara's. The last test sends the same
      // request with Lin's own account and passes, so the destination decides.
      const { uid } = users.lin
      return { ...sum, type: 3, uidTo: uid, sourceAccountId: uid, destinationCounterpartyId: bankOf(users.mara) }
    },
  ],
  ['a payment between balances', 'lin', 'createQxTransfers', () => ({ ...sum, uidTo: users.mara.uid })],
  ['a payment in another currency', 'lin', 'qxTransferRailDifferentCoin', () => ({})],
  ['a sale whose proceeds go to somebody', 'lin', 'addOrder', () => ({ requestForQuoteId: quote })],
  [
    'shares for another broker',
    'lin',
    'recordStock',
    () => ({ direction: 'out', fromName: 'Z', fromAccount: 'L', toName: 'T', toAccount: 'U' }),
  ],
  [
    'a P2P sale',
    'lin',
    'c2cOrderCreate',
    async () => ({ shopOrderId: (await offers(0))[0]?.orderNo, operType: 1, amount: '200', payType: 3 }),
  ],
  ['an offer to sell', 'mara', 'c2cShopOrderAdd', () => ({ orderType: 1 })],
  ['coins that were sold', 'mara', 'c2cOrderConfirmReceipt', () => ({ orderNo: sale })],
])('after a security change nobody sends %s', async (_, who, name, request) => {
  // Takes the holdings of both users as text, so that comparing before and after also shows a
  // refusal that moved money on either side.
  const held = () => JSON.stringify(Object.values(users).map(({ uid }) => sandbox.world.ledger.holdings(uid)))
  const before = held()
  const reply = await { lin, mara }[who].call(name, { ...(await request()) })
  // The hours are rounded up: a few seconds after the hold 23.99 are left, which reads as 24. That
  // stays true while less than an hour has passed.
  expect([reply.code, reply.msg]).toEqual([14000, expect.stringContaining('are paused for 24 more hours')])
  expect(held()).toBe(before)
})

it('leaves what stays with its owner alone, and takes from the market what could not be released', async () => {
  const own = { ...sum, type: 3, uidTo: users.lin.uid, sourceAccountId: users.lin.uid }
  expect((await lin.call('qxTransferRail', { ...own, destinationCounterpartyId: bankOf(users.lin) })).code).toBe(200)
  // In the type 1 list Lin would buy and Mara would have to release coins, so her offer is gone
  // while she is held. Her offer in the type 0 list, where she buys, stays.
  expect([(await offers(1)).length, (await offers(0)).length]).toEqual([0, 1])
})
