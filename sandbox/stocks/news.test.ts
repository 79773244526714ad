// @vitest-environment node
import Big from 'big.js'
import { expect, test } from 'vitest'
import { friend } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'
import { type Share, shareOf } from '../markets/shares.ts'
import { cashAt } from './state.ts'
import { StockTrading } from './trading.ts'

test('the owner of an order is told how it stands, and once it is over what a sale has brought', async () => {
  const { world, stop } = await startSandbox()
  const mara = world.people.byEmail(friend.email)!
  const share = shareOf('AAPL') as Share
  world.ledger.book([{ ...cashAt(mara, share), amount: 5000 }], { kind: 'deposit' })
  const heard: { channel: string; record: object }[] = []
  // The listener has to be in place before the first order opens, or its opening status would be
  // missed. Only channels that start with stock- are kept, so the count at the end covers nothing
  // else.
  world.onPublish(({ channel, frame }) => {
    if (channel.startsWith('stock-')) heard.push({ channel, record: JSON.parse(String(frame.data)) })
  })

  const trading = new StockTrading(world)
  const [four, cost, price] = [new Big(4), new Big(250), new Big(260)]
  trading.fill(mara, trading.open(mara, { share, side: 'BUY', shares: four }), four, cost)
  const sale = trading.open(mara, { share, side: 'SELL', shares: four, limit: price })
  trading.fill(mara, sale, new Big(1), price)
  trading.fill(mara, sale, new Big(3), new Big(264))

  const told = (name: string) =>
    heard.filter(({ channel }) => channel === `${name}-${mara.uid}`).map(({ record }) => record)
  // The purchase gives 0 when opened and 3 when filled. The sale gives 0 when opened, 0 again
  // after one of its four shares, and 3 with the rest.
  expect(told('stock-order-status').map(record => (record as { status: number }).status)).toEqual([0, 3, 0, 0, 3])
  // One message for the whole sale, at the average of both fills: (1 × 260 + 3 × 264) / 4 = 263.
  expect(told('stock-close-position-filled')).toEqual([
    expect.objectContaining({ symbol: 'AAPL', quantity: '4', buyAvgPrice: '250', sellAvgPrice: '263' }),
  ])
  expect(heard).toHaveLength(6)
  await stop()
})
