// @vitest-environment node
import Big from 'big.js'
import { expect, it } from 'vitest'
import type { FundsTransaction } from '../../src/money/records/records.ts'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'
import { createWorld } from '../frame/world.ts'
import { fundsRecords, recordStatus } from './records.ts'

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
  const before = await frozen()
  ledger.hold(place, 120, 'an offer', 'P2P')
  ledger.hold(place, 80, 'an offer', 'P2P')
  expect(await frozen()).toEqual(['-80', ...before])
  ledger.release('an offer')
  expect(await frozen()).toEqual(before)
  await sandbox.stop()
})

it('explains every balance of the demo user by the records of the statement', () => {
  const world = createWorld()
  const { uid } = world.people.byEmail(demo.email)!
  const sums = new Map<string, Big>()
  const isBooked = ({ status }: { status: number }) => status === recordStatus.done
  for (const record of fundsRecords(world).filter(record => record.uid === uid && isBooked(record))) {
    sums.set(record.coin, record.amount.plus(sums.get(record.coin) ?? 0))
  }
  const held = world.ledger.holdings(uid, 'FUNDS').map(({ coin, amount }) => [coin, amount.toFixed()])
  expect(held.length).toBeGreaterThan(3)
  expect([...sums].map(([coin, sum]) => [coin, sum.toFixed()]).toSorted()).toEqual(held.toSorted())
})
