/*
 * Rates the app and sends feedback through the browser, then checks the request that leaves and
 * the draft that stays in local storage. One test follows a letter that arrives, after which the
 * draft must be gone. The other lets the sandbox answer the letter with a 401 and expects the text
 * to be there again after a sign-in. Both drive the app that useApp sets up.
 */
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()

test('the app is rated once, and a letter to its makers is sent whole and leaves no draft', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/about/index' })
  await tap(page.getByRole('radio', { name: '9' }))
  await page.getByText('Thank you', { exact: true }).waitFor()
  expect(await page.getByRole('radio', { name: '3' }).isDisabled()).toBe(true)

  await tap(page.getByRole('button', { name: 'Send feedback' }))
  await tap(page.getByRole('button', { name: 'What is it about?' }))
  await tap(page.getByRole('radio', { name: 'Coins and futures' }))
  await tap(page.getByRole('button', { name: 'What happened?' }))
  await tap(page.getByRole('radio', { name: 'A swap went wrong' }))
  await page.getByLabel('Details').fill('The price was old.')
  // The wait begins before the tap, because a request sent before anyone listens would be missed.
  const sent = page.waitForRequest(request => request.url().endsWith('/feedback/submit'))
  await tap(page.getByRole('button', { name: 'Send', exact: true }))
  expect((await sent).postDataJSON()).toMatchObject({ category: 'SWAP_TRADE_ABNORMAL', email: lin.email })
  await page.getByRole('dialog').getByText('Thank you for your feedback').waitFor()
  expect(await page.evaluate(() => localStorage.getItem('ZELVO_FEEDBACK_DRAFT'))).toBeNull()
})

test.each([
  ['a user whose login has run out', lin],
  ['a visitor', undefined],
])('the letter of %s waits for the sign-in', async (_, as) => {
  const page = await app.open({ as, at: '/pagesA/about/feedback' })
  await tap(page.getByRole('button', { name: 'What is it about?' }))
  await tap(page.getByRole('radio', { name: 'Coins and futures' }))
  await tap(page.getByRole('button', { name: 'What happened?' }))
  await tap(page.getByRole('radio', { name: 'A swap went wrong' }))
  await page.getByLabel('Details').fill('The price was old.')
  await app.client().steer('fault', { path: 'submit', count: 1, status: 401 })
  await tap(page.getByRole('button', { name: 'Send', exact: true }))
  await page.waitForFunction(() => location.hash.includes('login/login'))
  const { token } = await app.client().signIn(lin)
  // The sign-in happens outside the page, so its token is put where the app looks for one, as
  // JSON.
  await page.evaluate(token => localStorage.setItem('token', JSON.stringify(token)), token)
  // The query in front of the hash makes this a new address, so the whole app loads again and
  // starts with the token; a change of the hash alone would load nothing.
  await page.goto(`${app.sandbox.url}/?again#/pagesA/about/feedback`)
  await page.waitForFunction(() => document.querySelector('textarea')?.value === 'The price was old.')
})
