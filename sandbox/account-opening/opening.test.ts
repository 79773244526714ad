// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { CommissionCoin, RequiredDocument } from '../../src/features/account-opening/records.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { BankApplicationStatus } from '../../src/store/records.ts'
import { Client } from '../client.ts'
import { friend } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let mara: Client
// Each test gets a sandbox of its own, because the tests change the balance, the clock and the
// application, which would otherwise carry over.
beforeEach(async () => {
  sandbox = await startSandbox()
  mara = await new Client(sandbox.url).signIn(friend)
})
afterEach(() => sandbox.stop())

const status = async () => (await mara.call<BankApplicationStatus>('applicationStatus')).result
const usdt = async () => {
  const { result } = await mara.call<CommissionCoin[]>('getCommissionCoinList', {
    symbol: 'USD',
    type: 0,
    isCompany: 0,
  })
  return Number(result.find(({ symbol }) => symbol === 'USDT')?.balance)
}
/**
 * Fields given by a test are spread last, so pay({ amount: 44 }) sends 44 in place of 45. The fee
 * names "EUR,USD" while apply names "USD,EUR", so the tests also need the two lists to match in
 * either order.
 */
const pay = (fields = {}) =>
  mara.call('openApplicationCommission', { coin: 'USDT', amount: 45, asset: 'EUR,USD', isCompany: 0, ...fields })
const apply = (assetTypeId = 'USD,EUR') =>
  mara.call<RequiredDocument[]>('applyOpenApplication', { assetTypeId, extraInfo: '{}' })

it('takes the fee once, for exactly the accounts that are applied for, and opens them', async () => {
  const before = await usdt()
  expect((await pay({ amount: 44 })).code, 'another price').toBe(400)
  // The two calls run from left to right: the first pays with the coupon, and the second is
  // refused because the fee is already paid.
  expect([(await pay({ coupon: 'WELCOME10' })).code, (await pay()).code]).toEqual([200, 400])
  // 45 less the coupon's 10 is 35; a precision of 0 lets the result differ by less than 0.5.
  expect(await usdt()).toBeCloseTo(before - 35, 0)
  expect((await mara.call<{ status: number }>('checkCoupon', { coupon: 'WELCOME10' })).result.status).toBe(1)
  expect((await apply('USD,EUR,GBP')).code, 'more than was paid for').toBe(400)
  // Must come before apply, whose answer then lists two documents and leaves the application
  // incomplete, with status 3.
  await mara.steer('bank-documents', { user: friend.email, documents: ['BANK_STATEMENT', 'UTILITY_BILL'] })
  const { result: wanted } = await apply()
  expect([wanted.length, (await status()).status]).toEqual([2, 3])
  const documents = [{ documentId: wanted[0]?.documentId, documentFiles: ['/files/statement.pdf'] }]
  expect((await mara.call('applyOpenApplicationFile', { documents })).code).toBe(200)
  expect((await status()).status).toBe(1)
  // Each move of 61 seconds carries the application one stage further: from 1 to 5, then from 5 to
  // 2.
  for (const next of [5, 2]) {
    await mara.steer('clock', { move: 61_000 })
    expect((await status()).status).toBe(next)
  }
  const { result: accounts } = await mara.call<BankAccount[]>('getAccountInfo')
  expect(accounts.map(({ coin }) => coin)).toEqual(['USD', 'EUR'])
})

it('takes no second fee by another way, and goes on with the application', async () => {
  const before = await usdt()
  const { result } = await mara.call<{ payCoupon: string }>('wxPayCoupon', { symbol: 'USD,EUR', isCompany: 0 })
  const bill = { amount: result.payCoupon, symbol: 'USD,EUR', isCompany: 0 }
  // This order is made before the fee is paid from the balance, so two ways of paying are open at
  // once. The later WeChat payment must not complete it.
  const { result: order } = await mara.call<{ orderNo: string }>('wxPayCall', bill)
  await pay()
  await apply()
  await mara.steer('wechat-payment', { user: friend.email })
  expect((await mara.call('wxPayComplete', { orderNo: order.orderNo })).code).toBe(400)
  expect((await status()).status).toBe(1)
  await mara.steer('bank-decision', { user: friend.email, passes: false })
  expect(await usdt(), 'what was paid from the balance comes back to it').toBe(before)
})

it('gives the fee back after a refusal, and lets the user begin anew', async () => {
  const before = await usdt()
  await pay()
  await apply()
  // An application still being decided can't be cleared; after the refusal the same call succeeds
  // and sets the status back to 0.
  expect((await mara.call('clearOpenCustomerInfo')).code).toBe(400)
  await mara.steer('bank-decision', { user: friend.email, passes: false })
  expect(await usdt()).toBe(before)
  expect((await mara.call('clearOpenCustomerInfo')).code).toBe(200)
  expect((await status()).status).toBe(0)
})
