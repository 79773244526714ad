/*
 * Sets a payment PIN by starting the check from inside the running app, then asks the sandbox
 * whether the PIN arrived.
 */
import { expect, test } from 'vitest'
import { newcomer, passCheck, pressKeys, tap, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()

test('a new user sets a payment PIN after a check and is back where it was missing', async () => {
  const client = await app.client().signIn(newcomer)
  const page = await app.open({ as: newcomer, at: '/pagesA/project/assets/withdrawQxUser' })
  await page.locator('main').waitFor()
  // These are handles to the app's own objects, so they can only be used within the page, and not
  // before it has rendered.
  const askForCheck = await findInApp(page, 'askForCheck')
  const router = await findInApp(page, 'router')
  await askForCheck.evaluate((ask, { push }) => {
    // Runs once the check is passed; backPage names the page to return to after the PIN is set.
    const done = () => push({ name: 'pinCodeUpdata', params: { backPage: 'withdrawQxUser' } })
    ask({ type: 'pinCode', done })
  }, router)
  await passCheck(page, client, newcomer.email)
  await page.getByText('Set payment PIN').waitFor()
  await pressKeys(page, '324159')
  await tap(page.getByRole('button', { name: 'Confirm' }))
  await page.waitForURL(/withdrawQxUser/)
  // The API takes the PIN encrypted, so the client does the same before it asks.
  const tradePass = await client.encrypt('324159')
  expect((await client.call('checkTradePass', { tradePass })).result).toEqual({ resultCode: 1 })
})
