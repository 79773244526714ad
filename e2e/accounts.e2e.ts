/*
 * Checks the contract account page against the sandbox's own state, in three tests on one user.
 * The first compares the figures that two pages show while prices stand still. The others close a
 * position, first in part and with a double tap, then whole and with the answer lost, and look at
 * the desk and the ledger to see what really happened. They run in this order on the same
 * position, which the last one uses up.
 */
import { expect, test } from 'vitest'
import { deskOf, placeOf } from '../sandbox/contracts/state.ts'
import { lin, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const account = '/pagesA/project/wallet/tractAccount'
const user = () => app.sandbox.world.people.byEmail(lin.email)!
/**
 * "-1,234.5 USDT" becomes -1234.5. Text without a figure gives NaN instead of the 0 that Number
 * makes of an empty string, so a missing figure can't pass for zero.
 */
const figureOf = (text: string | null) => Number(text?.replace(/[^\d.-]/g, '') || NaN)

test('the contract account is worth the same on its page, in its parts and on the assets tab', async () => {
  // The figures are read one after another, and moving prices would make them differ.
  await app.client().steer('freeze-prices')
  const page = await app.open({ as: lin, at: account })
  await expect.poll(() => page.locator('.total').textContent()).toMatch(/\d/)
  const total = figureOf(await page.locator('.total').textContent())
  const parts = page.locator('section', { hasText: 'Wallet balance' }).locator('dd')
  await expect.poll(() => parts.allTextContents()).toEqual([expect.stringMatching(/\d/), expect.stringMatching(/\d/)])
  const sum = (await parts.allTextContents()).map(figureOf).reduce((a, b) => a + b)
  expect(sum).toBeCloseTo(total, 1)

  const tab = await app.open({ as: lin, at: '/pages/project/index/index?tab=personal' })
  const share = tab.locator('li', { hasText: 'Futures' }).locator('strong')
  await expect.poll(() => share.textContent()).toMatch(/\d/)
  // The assets tab leaves the decimals off: a total of 1234.56 reads 1234 there.
  expect(figureOf(await share.textContent())).toBe(Math.floor(total))
  await app.client().steer('release-prices')
})

test('a position is closed once in spite of a double tap, and its margin is free again', async () => {
  const [position] = deskOf(user()).positions
  const { ledger } = app.sandbox.world
  const before = ledger.available(placeOf(user()))
  const page = await app.open({ as: lin, at: account })
  await tap(page.getByRole('button', { name: 'Close', exact: true }))
  const sheet = page.getByRole('dialog')
  await tap(sheet.getByRole('button', { name: 'USDT', exact: true }))
  await tap(page.getByRole('radio', { name: 'Ct' }))
  await sheet.getByLabel('Quantity').fill('20')
  // The late answer leaves time for the second tap to fall while the first order is still under
  // way.
  await app.client().steer('fault', { path: 'closePosition', delay: 500 })
  await tap(sheet.getByRole('button', { name: /^Confirm/ }))
  await tapTwice(page.getByRole('button', { name: 'Confirm close' }))
  await page.getByText('Your order to close is placed').waitFor()
  // The order for 20 leaves 31, so a second one would have left 11.
  expect(Number(position!.volume)).toBe(31)
  expect(Number(ledger.available(placeOf(user())).minus(before))).toBeGreaterThan(50)
  await page.getByText('Contracts 31').waitFor()
})

test('without an answer nobody is told that a position is still open, or closed', async () => {
  const page = await app.open({ as: lin, at: account })
  await tap(page.getByRole('button', { name: 'Close', exact: true }))
  const sheet = page.getByRole('dialog')
  await tap(sheet.getByRole('button', { name: 'Max' }))
  await app.client().steer('fault', { path: 'closePosition', answer: 'drop' })
  await tap(sheet.getByRole('button', { name: /^Confirm/ }))
  await tap(page.getByRole('button', { name: 'Confirm close' }))
  await sheet.getByText("We don't know yet").waitFor()
  await tap(sheet.getByRole('button', { name: 'See positions' }))
  await page.getByText('Your Position will appear here').waitFor()
  // The position is closed in the sandbox, although the page never got the answer and could only
  // say that it didn't know.
  expect(deskOf(user()).positions).toEqual([])
})
