// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { friend, newcomer } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let mara: Client
beforeEach(async () => {
  sandbox = await startSandbox()
  mara = await new Client(sandbox.url).signIn(friend)
})
afterEach(() => sandbox.stop())

const query = { pageNum: 1, pageSize: 100, symbol: 'BTCUSD' }
const waiting = async () =>
  (await mara.call<{ data: { id: string; targetPrice: string }[] }>('getPriceAlertList', query)).result.data
const messages = async () =>
  (
    await mara.call<{ data: { msgInnerInfo: { title: string } }[] }>('innerMsg', { pageNum: 1, pageSize: 10, lg: 'en' })
  ).result.data.map(({ msgInnerInfo }) => msgInnerInfo.title)

// Type 1 waits for a rise to the target, type 2 for a fall. At 90,000 neither 100,000 nor 50,000
// is reached from its side, so both still wait after the clock has moved.
it('tells once when the price is there, from the side that the user named', async () => {
  await mara.steer('price', { symbol: 'BTC', price: 90_000 })
  await mara.call('addPriceAlert', { symbol: 'BTCUSD', targetPrice: '100000', alertType: 1 })
  await mara.call('addPriceAlert', { symbol: 'BTCUSD', targetPrice: '50000', alertType: 2 })
  await mara.steer('clock', { move: 1000 })
  expect((await waiting()).length).toBe(2)
  await mara.steer('price', { symbol: 'BTC', price: 120_000 })
  // Several moves of the clock, as a single one wouldn't show that the message isn't repeated. The
  // alert that was met leaves the list, the other stays.
  for (let second = 0; second < 3; second++) await mara.steer('clock', { move: 1000 })
  expect(await messages()).toEqual(['BTC has passed $100,000.00'])
  expect((await waiting()).map(({ targetPrice }) => targetPrice)).toEqual(['50000'])
})

it("deletes nobody else's", async () => {
  // A fall to 1 won't come about here, so the alert is still waiting when it is to be deleted.
  await mara.call('addPriceAlert', { symbol: 'BTCUSD', targetPrice: '1', alertType: 2 })
  const [alert] = await waiting()
  const other = await new Client(sandbox.url).signIn(newcomer)
  // To another user the alert counts as not found, and it must still be there for its owner to
  // delete.
  expect((await other.call('deletePriceAlert', { taskId: alert!.id })).code).toBe(404)
  expect((await mara.call('deletePriceAlert', { taskId: alert!.id })).code).toBe(200)
  expect(await waiting()).toEqual([])
})
