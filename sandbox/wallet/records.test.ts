/*
 * Holds the statement against the ledger from three sides: amounts set aside, the sum of finished
 * records per coin, and the running balance beside each row. Two tests go through a started server
 * with a signed-in client; the middle one reads a fresh world directly. They depend on the demo
 * user's prepared history, so a change there that writes a record without its booking, or the
 * reverse, shows up here.
 */
import { recordStatus } from '../../src/money/records/records.ts'
// @vitest-environment node
import Big from 'big.js'
import { expect, it } from 'vitest'
import type { FundFlowRecord } from '../../src/money/bank/flows/records.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { FundsTransaction } from '../../src/money/records/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'
import { createWorld } from '../frame/world.ts'
import { fundsRecords } from './records.ts'

it('tells of what an offer sets aside for as long as it does', async () => {
  const sandbox = await startSandbox()
  const client = await new Client(sandbox.url).signIn(demo)
  const { ledger, people } = sandbox.world
  const place = { uid: people.byEmail(demo.email)!.uid, account: 'FUNDS', coin: 'USDT' } as const
  const frozen = async () => {
    const question = { coinSymbol: 'USDT', showType: 'C2C' }
    const { result } = await client.call<{ data: FundsTransaction[] }>('searchFundsTransactionList', question)
    return result.data.filter(({ status }) => status === recordStatus.processing).map(({ amount }) => amount)
  }
  // The demo user may have holds of this kind already, so later answers are compared with this
  // list.
  const before = await frozen()
  ledger.hold(place, 120, 'an offer', 'P2P')
  ledger.hold(place, 80, 'an offer', 'P2P')
  // Both holds carry the same reference, and the second replaces the first: one row of -80,
  // neither two rows nor -200. It comes first because the list runs from newest to oldest.
  expect(await frozen()).toEqual(['-80', ...before])
  ledger.release('an offer')
  expect(await frozen()).toEqual(before)
  await sandbox.stop()
})

it('explains every balance of the demo user by the records of the statement', () => {
  const world = createWorld()
  const { uid } = world.people.byEmail(demo.email)!
  const sums = new Map<string, Big>()
  // Open and refused records haven't changed the balance, so they stay out of the sums.
  const isBooked = ({ status }: { status: number }) => status === recordStatus.done
  for (const record of fundsRecords(world).filter(record => record.uid === uid && isBooked(record))) {
    sums.set(record.coin, record.amount.plus(sums.get(record.coin) ?? 0))
  }
  const held = world.ledger.holdings(uid, 'FUNDS').map(({ coin, amount }) => [coin, amount.toFixed()])
  // Guards against a comparison of two nearly empty lists, which would pass and prove little.
  expect(held.length).toBeGreaterThan(3)
  expect([...sums].map(([coin, sum]) => [coin, sum.toFixed()]).toSorted()).toEqual(held.toSorted())
})

it('tells beside each movement what it left, also of several in one moment', async () => {
  const sandbox = await startSandbox()
  const lin = await new Client(sandbox.url).signIn(demo)
  const sale = { coinPair: 'BTCUSDT', baseCoin: 'BTC', targetCoin: 'USDT', amount: '0.01', isReverse: 0, side: 'sell' }
  const sendTo = JSON.stringify({ withdrawType: 3, symbol: 'USDT', token: friend.email })
  // Three sales in quick succession put several movements close together, where time alone may not
  // tell their order. Each order needs a quote of its own.
  for (let count = 0; count < 3; count++) {
    const quote = await lin.call<{ rfqId: string }>('Askrfq', { ...sale, transferOut: 1, transferJsonStr: sendTo })
    await lin.call('addOrder', { requestForQuoteId: quote.result.rfqId, tradePass: await lin.encrypt(demo.pin) })
  }
  const [account] = (await lin.call<BankAccount[]>('getAccountInfo', { coinId: 'USD' })).result
  await lin.call('autoExchangeCoinAccount', { accountId: account?.accountId, coin: 'USDT' })
  for (const amount of ['500', '600']) await lin.steer('bank-deposit', { user: demo.email, amount, rail: 'ACH' })

  const question = { coinSymbol: 'USDT', pageNum: 1, pageSize: 100 }
  const funds = await lin.call<{ data: FundsTransaction[] }>('searchFundsTransactionList', question)
  const bank = await lin.call<{ data: FundFlowRecord[] }>('fundFlowPage', { pageNum: 1, pageSize: 5 })
  // Rows that aren't done carry no balance, so they can't be part of the chain.
  const lists = [
    funds.result.data.filter(({ status }) => status === recordStatus.done).map(row => [row.amount, row.balance]),
    bank.result.data.filter(({ endAmount }) => endAmount).map(row => [row.changeAmount, row.endAmount]),
  ]
  // Rows run from newest to oldest, so what a row left must equal what the row above it started
  // from. For 100, then +50, then -30, `left` is 120, 150 and `before` is 150, 100; shifted by
  // one, both give 150. The newest `left` and the oldest `before` have no partner and are cut off.
  for (const rows of lists) {
    const left = rows.map(([, balance]) => Number(balance).toFixed(2))
    const before = rows.map(([amount, balance]) => (Number(balance) - Number(amount)).toFixed(2))
    expect(left.slice(1)).toEqual(before.slice(0, -1))
  }
  await sandbox.stop()
})
