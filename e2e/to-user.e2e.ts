import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { friend, lin, useApp } from './harness.ts'

const app = useApp()

const balanceOf = (email: string) =>
  app.sandbox.world.ledger
    .available({ uid: app.sandbox.world.people.byEmail(email)?.uid ?? '', account: 'FUNDS', coin: 'USDT' })
    .toNumber()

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
  const before = [balanceOf(lin.email), balanceOf(friend.email)]
  await enterTransfer('1,050.25')
  await page.getByRole('heading', { name: 'Transfer successful' }).waitFor()
  await page.getByRole('definition').getByText('1,050.25 USDT').waitFor()
  expect([before[0]! - balanceOf(lin.email), balanceOf(friend.email) - before[1]!]).toEqual([1050.25, 1050.25])
  expect(sent).toBe(1)
})

test('a transfer whose answer was lost reads unknown, and is not sent again', async () => {
  const before = balanceOf(lin.email)
  await app.client().steer('fault', { path: 'withdraw', answer: 'drop' })
  await enterTransfer('25')
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await page.getByRole('button', { name: 'See my records' }).click()
  await page.waitForURL(/orderHistory/)
  expect([sent, before - balanceOf(lin.email)]).toEqual([1, 25])
})
