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
  await tap(page.getByRole('radio', { name: 'Coins and contracts' }))
  await tap(page.getByRole('button', { name: 'What happened?' }))
  await tap(page.getByRole('radio', { name: 'A swap went wrong' }))
  await page.getByLabel('Details').fill('The price was old.')
  const sent = page.waitForRequest(request => request.url().endsWith('/feedback/submit'))
  await tap(page.getByRole('button', { name: 'Send', exact: true }))
  expect((await sent).postDataJSON()).toMatchObject({ category: 'SWAP_TRADE_ABNORMAL', email: lin.email })
  await page.getByRole('dialog').getByText('Thank you for your feedback').waitFor()
  expect(await page.evaluate(() => localStorage.getItem('ZELVO_FEEDBACK_DRAFT'))).toBeNull()
})
