import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { friend, lin, useApp } from './harness.ts'

const app = useApp()

let page: Page
let sent = 0

/** From the payee to the payment PIN. */
async function enterTransfer(amount: string) {
  await page.getByLabel('Target Account').fill(` ${friend.email} `)
  await page.getByRole('button', { name: 'Next Step' }).click()
  await page.getByText(friend.email).waitFor()
  await page.getByLabel('Transfer Amount').fill(amount)
  await page.getByRole('button', { name: 'Submit' }).click()
  await page.getByText('They receive').waitFor()
  await page.getByRole('button', { name: 'Confirm', exact: true }).click()
  for (const digit of lin.pin) await page.getByRole('button', { name: digit, exact: true }).click()
  await page.getByRole('dialog').last().getByRole('button', { name: 'Confirm' }).dblclick()
}

beforeEach(async () => {
  page = await app.open({ as: lin, at: '/pagesA/project/assets/withdrawQx?symbol=USDT' })
  sent = 0
  page.on('request', request => (sent += Number(request.url().endsWith('/transfer/withdraw'))))
})

test('money sent to another user arrives at once, exactly as it was confirmed', async () => {
  const [before, theirs] = [app.balance(lin.email), app.balance(friend.email)]
  await enterTransfer('1,050.25')
  await page.getByRole('heading', { name: 'Transfer successful' }).waitFor()
  await page.getByRole('definition').getByText('1,050.25 USDT').waitFor()
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(1050.25)
  expect(app.balance(friend.email).minus(theirs).toNumber()).toBe(1050.25)
  expect(sent).toBe(1)
})

test('a transfer whose answer was lost reads unknown, and is not sent again', async () => {
  const before = app.balance(lin.email)
  await app.client().steer('fault', { path: 'withdraw', answer: 'drop' })
  await enterTransfer('25')
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await page.getByRole('button', { name: 'See my records' }).click()
  await page.waitForURL(/orderHistory/)
  expect([sent, before.minus(app.balance(lin.email)).toNumber()]).toEqual([1, 25])
})
