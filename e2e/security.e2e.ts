import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { Client } from '../sandbox/client.ts'
import { lin, newcomer, nextTap, settle, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()

/** Passes the security check by the way that everybody has. */
async function passCheck(page: Page, client: Client, email: string) {
  await page.getByRole('radio', { name: 'Email Verification' }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await page.getByText(/^Code sent/).waitFor()
  await page.getByRole('textbox').fill(await client.codeFor(email))
  await page.getByRole('button', { name: 'Submit' }).dblclick()
}

test('a new user sets a payment PIN after a check and is back where it was missing', async () => {
  const client = await app.client().signIn(newcomer)
  const page = await app.open({ as: newcomer, at: '/pagesA/project/assets/checkwithdraw' })
  const checks = await findInApp(page, 'ask', 'trace')
  const router = await findInApp(page, 'pushTab')
  await checks.evaluate((it, { push }) => {
    const done = () => push?.({ name: 'pinCodeUpdata', params: { backPage: 'checkwithdraw' } })
    it.ask?.({ type: 'pinCode', done })
  }, router)
  await passCheck(page, client, newcomer.email)
  await page.getByText('Set Payment PIN').waitFor()
  for (const digit of '324159') await page.getByRole('button', { name: digit, exact: true }).click()
  await page.getByRole('button', { name: 'Confirm' }).click()
  await page.waitForURL(/checkwithdraw/)
  const tradePass = await client.encrypt('324159')
  expect((await client.call('checkTradePass', { tradePass })).result).toEqual({ resultCode: 1 })
})

const amount = 25

/** A withdrawal that the user has confirmed with the PIN stands before the security check. */
async function confirmWithdrawal(page: Page, client: Client) {
  const order = {
    withdrawType: 2,
    symbol: 'USDT',
    network: 'TRC20',
    address: 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa',
    amount: String(amount),
    tradePass: await client.encrypt(lin.pin),
  }
  const checks = await findInApp(page, 'ask', 'trace')
  const [api, router] = [await findInApp(page, 'withdraw', 'login'), await findInApp(page, 'pushTab')]
  await checks.evaluate(
    (it, { api, router, order }) =>
      it.ask?.({
        type: 'verify',
        seenAt: { name: 'orderHistory', params: { type: 'WITHDRAW' } },
        send: async () => ((await api.withdraw?.(order)) as { result: object } | undefined)?.result,
        done: (params: object) => router.push?.({ name: 'succeedWithdraw', params }),
      }),
    { api, router, order },
  )
  await passCheck(page, client, lin.email)
}

let client: Client
let page: Page
let sent = 0

beforeEach(async () => {
  client = await app.client().signIn(lin)
  page = await app.open({ as: lin, at: '/pagesA/project/assets/checkwithdraw' })
  sent = 0
  page.on('request', request => (sent += Number(request.url().endsWith('/transfer/withdraw'))))
})

test('a withdrawal is sent once, and no way leads back to the check that sent it', async () => {
  const before = app.balance(lin.email)
  await client.steer('fault', { path: 'withdraw', delay: 1000 })
  await confirmWithdrawal(page, client)
  await page.waitForURL(/succeedWithdraw/)
  await page.goBack()
  await page.waitForURL(/checkwithdraw/)
  expect([sent, before.minus(app.balance(lin.email)).toNumber()]).toEqual([1, amount])
})

test('a withdrawal is not sent for a user who goes back while the code is being checked', async () => {
  await client.steer('fault', { path: 'emailCodeCompare', delay: 1000 })
  const checked = page.waitForResponse(/emailCodeCompare/)
  await confirmWithdrawal(page, client)
  await page.goBack()
  await checked
  await page.getByRole('heading', { name: 'Select one verification method' }).waitFor()
  await settle(page)
  expect(sent).toBe(0)
})

test('a withdrawal whose answer was lost is not sent again and leads to the records', async () => {
  const before = app.balance(lin.email)
  await client.steer('fault', { path: 'withdraw', answer: 'drop' })
  await confirmWithdrawal(page, client)
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await nextTap(page)
  await page.getByRole('button', { name: 'Take a look' }).click()
  await page.waitForURL(/orderHistory/)
  expect([sent, before.minus(app.balance(lin.email)).toNumber()]).toEqual([1, amount])
})
