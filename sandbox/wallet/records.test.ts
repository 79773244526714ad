// @vitest-environment node
import Big from 'big.js'
import { expect, it } from 'vitest'
import { demo } from '../demo.ts'
import { createWorld } from '../frame/world.ts'
import { fundsRecords, recordStatus } from './records.ts'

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
