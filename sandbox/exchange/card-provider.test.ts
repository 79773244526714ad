// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { CardCheckout, CardOrderInfo, CardQuote } from '../../src/features/exchange/card/records.ts'
import { Client } from '../client.ts'
import { demo, friend, newcomer } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let lin: Client
// Each test gets a sandbox of its own, so orders and balances don't carry over from one to the
// next.
beforeEach(async () => {
  sandbox = await startSandbox()
  lin = await new Client(sandbox.url).signIn(demo)
})
afterEach(() => sandbox.stop())

const wish = { paymentMethodId: 'debit-credit-card', crypto: 'BTC', fiat: 'EUR' }

/**
 * Asks for a quote and orders at exactly the amounts it returned, since other amounts are refused.
 * The reply's code is kept, so a test can also look at a refused order.
 */
async function order(client = lin) {
  const { result } = await client.call<CardQuote>('retrieveQuotes', { ...wish, fiatAmount: '100' })
  const [fiatAmount, cryptoAmount] = [result.fiatAmount, result.cryptoAmount]
  const reply = await client.call<CardCheckout>('createBuyOrder', { ...wish, fiatAmount, cryptoAmount })
  return { ...reply, cryptoAmount: Number(cryptoAmount) }
}
const state = async (orderId: string, client = lin) =>
  (await client.call<CardOrderInfo | null>('selectOrderBaseInfo', { orderId })).result
/**
 * Reads the balance straight from the ledger of the running sandbox, not through the client.
 */
const owned = () => {
  const uid = sandbox.world.people.byEmail(demo.email)!.uid
  return Number(sandbox.world.ledger.balance({ uid, account: 'FUNDS', coin: 'BTC' }))
}

it('delivers the coins once, at the end, however often the checkout says that it was paid', async () => {
  const before = owned()
  const { result, cryptoAmount } = await order()
  const id = result.externalOrderId
  expect([(await state(id))?.status, owned()]).toEqual(['pendingPayment', before])
  // The second tap finds the order past pendingPayment and must neither move it on nor start a
  // second run of steps.
  for (let tap = 0; tap < 2; tap++) await lin.steer('card-checkout', { order: id, isPaid: true })
  expect([(await state(id))?.status, owned()]).toEqual(['paymentReceived', before])
  // Three moves of 10,000 ms lead from paymentReceived to complete; the fourth shows that nothing
  // is delivered again afterwards.
  for (let step = 0; step < 4; step++) await lin.steer('clock', { move: 10_000 })
  expect((await state(id))?.status).toBe('complete')
  expect(owned()).toBeCloseTo(before + cryptoAmount, 8)
})

it('takes no order at amounts that it did not quote, and tells nobody of the orders of others', async () => {
  // No quote was asked for before this, so there is no offer that these amounts could match.
  const made = await lin.call('createBuyOrder', { ...wish, fiatAmount: '100', cryptoAmount: '1' })
  expect(made.code).toBe(400)
  const { result } = await order()
  const mara = await new Client(sandbox.url).signIn(friend)
  expect(await state(result.externalOrderId, mara)).toBeNull()
})

// 6000 asks for the primary verification, 7988 for the advanced one; an order succeeds in the row
// that also has kyc set.
it.each([
  [6000, { status: '' }],
  [7988, { status: 'PASS', applyForCf: 1 }],
  [7988, { status: 'NO_PASS', applyForCf: 1 }],
  [200, { status: 'PASS', applyForCf: 1, kyc: 1 }],
])('answers %i to a user who is verified so far: %o', async (code, fields) => {
  await lin.steer('verification', { user: newcomer.email, ...fields })
  expect((await order(await new Client(sandbox.url).signIn(newcomer))).code).toBe(code)
})
