// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { ContractBillRecord } from '../../src/trading/contracts/records.ts'
import type { TransferAccount } from '../../src/money/bank/transfer-records.ts'
import { bankAccounts, bankPlace, openBankAccount } from '../bank/accounts.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import type { User } from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

/**
 * The tests share one server and its balances, so they compare what changes and not fixed totals.
 */
let sandbox: Sandbox
let client: Client
let lin: User
let mara: User
beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
  // The users are taken from the running world itself, so that the ledger can be read directly
  // beside what the client is told.
  lin = sandbox.world.people.byEmail(demo.email)!
  mara = sandbox.world.people.byEmail(friend.email)!
  // The test of bank transfers needs a bank account on mara's side too.
  openBankAccount(sandbox.world, mara, 'USD')
})
afterAll(() => sandbox.stop())

/**
 * What can be spent, without sums on hold; lin's unless another user is given.
 */
const held = (account: Account, coin: string, { uid } = lin) =>
  Number(sandbox.world.ledger.available({ uid, account, coin }))

/** What an action adds to some accounts. */
async function change(accounts: (() => number)[], act: () => Promise<unknown>): Promise<number[]> {
  // Counts every account before and after the action, and returns the differences in the order
  // given. Rounding to cents removes the error of plain numbers, such as 0.3 - 0.1 giving
  // 0.19999999999999998.
  const before = accounts.map(count => count())
  await act()
  return accounts.map((count, index) => Math.round((count() - before[index]!) * 100) / 100)
}

it.each([
  ['into the contract account', 'FUNDS', 'CONTRACT', -25.5, 5],
  ['out of the contract account', 'CONTRACT', 'FUNDS', 25.5, 6],
])('moves USDT %s; ledger, bill and statement agree', async (_, fromAccount, toAccount, gain, type) => {
  // The funding account stands first whichever way the money goes, so gain is its change and the
  // contract account shows the opposite.
  const sums = [() => held('FUNDS', 'USDT'), () => held('CONTRACT', 'USDT')]
  const order = { fromAccount, toAccount, amount: '25.5', symbol: 'USDT' }
  expect(await change(sums, () => client.call('assettransfer', order))).toEqual([gain, -gain])
  // With one row per page, this is the entry at the top of each list, which has to be the transfer
  // just made.
  const first = async (name: 'queryBill' | 'searchFundsTransactionList' | 'transferRecordList') =>
    (await client.call<{ data: ContractBillRecord[] }>(name, { pageNum: 1, pageSize: 1 })).result.data[0]
  // The bill is written from the side of the contract account and the statement from that of the
  // funding account. Moving 25.5 in gives a size of 25.5 in the one and -25.5 in the other, while
  // the transfer list has no sign.
  expect(await first('queryBill')).toMatchObject({ type, size: String(-gain) })
  expect(await first('searchFundsTransactionList')).toMatchObject({ amount: String(gain), coinSymbol: 'USDT' })
  expect(await first('transferRecordList')).toMatchObject({ fromAccount, toAccount, amount: '25.5', coin: 'USDT' })
})

it.each([
  [{ amount: '-5' }, 400],
  [{ amount: '99999999' }, 50000],
  [{ symbol: 'BTC' }, 400],
  [{ toAccount: 'FUNDS' }, 400],
])('refuses a transfer with %j and moves nothing', async (wrong, code) => {
  // The faulty field is spread last and replaces the good one, so each case has a single fault.
  const order = { fromAccount: 'FUNDS', toAccount: 'CONTRACT', amount: '5', symbol: 'USDT', ...wrong }
  const sums = [() => held('FUNDS', 'USDT'), () => held('CONTRACT', 'USDT')]
  // The code is checked inside the action, so one call proves both the refusal and that no balance
  // moved.
  const act = async () => expect((await client.call('assettransfer', order)).code).toBe(code)
  expect(await change(sums, act)).toEqual([0, 0])
})

it('moves money between funding account and bank, by both ways to write it, and never that of others', async () => {
  // Lin's client asks for both users; the front uid says whose account is meant.
  const accountOf = async ({ frontUid }: User) =>
    (await client.call<TransferAccount>('getTransferAccount', { frontUid, coin: 'USD' })).result
  const [own, hers] = [await accountOf(lin), await accountOf(mara)]
  const [ownBank, herBank] = [bankAccounts(lin)[0]!, bankAccounts(mara)[0]!]
  // The four expected numbers below follow this order: lin's funding account and bank, then mara's
  // funding account and bank.
  const sums = [
    () => held('FUNDS', 'USD'),
    () => held(bankPlace(lin, ownBank).account, 'USD'),
    () => held('FUNDS', 'USD', mara),
    () => held(bankPlace(mara, herBank).account, 'USD', mara),
  ]
  // Type 3 goes from the funding account to a bank, type 4 from a bank to the funding account.
  // Each call moves 10 dollars and is always sent by lin.
  const send = (type: 3 | 4, sourceAccountId: string, destinationCounterpartyId: string, uidTo: string) =>
    change(sums, async () => {
      const ends = { sourceAccountId, destinationCounterpartyId, uidTo, tradePass: await client.encrypt(demo.pin) }
      return client.call('qxTransferRail', { type, ...ends, coinSymbol: 'USD', amount: '10', assetType: 1, feeType: 1 })
    })
  // The first pair names both ends by their own ids, once in each direction.
  expect(await send(3, own.uidTo, ownBank.id, own.uidTo)).toEqual([-10, 10, 0, 0])
  expect(await send(4, ownBank.id, own.uidTo, own.uidTo)).toEqual([10, -10, 0, 0])
  // The second pair writes the same bank account at both ends. Lin's funding account still pays in
  // the first call, and in the second uidTo decides that mara receives the money.
  expect(await send(3, herBank.id, herBank.id, lin.uid)).toEqual([-10, 0, 0, 10])
  expect(await send(4, ownBank.id, ownBank.id, hers.uidTo)).toEqual([0, -10, 10, 0])
  // In the last pair the source is mara's bank or funding account. Lin is the one signed in, so
  // nothing may move.
  expect(await send(4, herBank.id, own.uidTo, own.uidTo)).toEqual([0, 0, 0, 0])
  expect(await send(3, hers.uidTo, ownBank.id, hers.uidTo)).toEqual([0, 0, 0, 0])
})

it('tells beside money that was on its way what the balance was when it had come', async () => {
  const id = bankAccounts(lin)[0]!.id
  const { uidTo } = (await client.call<TransferAccount>('getTransferAccount', { frontUid: lin.frontUid, coin: 'USD' }))
    .result
  // Keeps the transfer on its way for a minute; the clock then moves one second further, so that
  // it has arrived when the statement is read.
  await client.steer('bank-delay', { length: 60_000 })
  const ends = { sourceAccountId: id, destinationCounterpartyId: uidTo, uidTo }
  await client.call('qxTransferRail', { type: 4, ...ends, coinSymbol: 'USD', amount: '10', assetType: 1, feeType: 1 })
  await client.steer('clock', { move: 61_000 })
  const reply = await client.call<{ data: object[] }>('searchFundsTransactionList', { pageNum: 1, pageSize: 1 })
  // The ledger is read after the arrival, so the balance in the statement must already include the
  // 10 dollars. One noted at sending would lack them.
  expect(reply.result.data).toMatchObject([{ amount: '10', status: 3, balance: String(held('FUNDS', 'USD')) }])
})
