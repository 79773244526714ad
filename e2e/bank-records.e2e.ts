/*
 * Reads the bank statement as its owner does: narrowing the list, opening a record and fetching
 * its receipt. The first test moves the sandbox clock while the list is on screen, so list and
 * record have to catch up; the second watches which documents are handed to the phone.
 */
import { expect, test } from 'vitest'
import { bankAccounts } from '../sandbox/bank/accounts.ts'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()
const at = '/pagesA/project/assets/order/orderHistoryBank'

test('the bank statement can be narrowed, and a record names payer and payee, also when it ended meanwhile', async () => {
  const user = app.sandbox.world.people.byEmail(lin.email)!
  const [account] = bankAccounts(user)
  const page = await app.open({ as: lin, at })
  await page.getByText('-640.00 USD').waitFor()
  await tap(page.getByRole('button', { name: 'All types' }))
  await tap(page.getByRole('radio', { name: 'Money in' }))
  await page.getByText('-640.00 USD').waitFor({ state: 'detached' })

  // It was on its way when the list was loaded.
  await page.getByRole('button', { name: '+1,250.00 USD' }).getByText('Processing').waitFor()
  // Seven hours on, the transfer has ended, but the list on screen was loaded earlier. Opening the
  // record must show the new state, and the list must show it after going back.
  await app.client().steer('clock', { move: 7 * 60 * 60_000 })
  await tap(page.getByRole('button', { name: '+1,250.00 USD' }))
  await page.getByRole('heading', { name: 'Received' }).waitFor()
  const lines = await page.locator('.layer:not([inert]) dl').innerText()
  // Line breaks between labels and values are folded into single spaces, so the layout does not
  // matter.
  expect(lines.replace(/\s+/g, ' ')).toContain(`To account ${account?.number} Sender Northwind Trading Ltd`)
  await page.goBack()
  await page.getByRole('button', { name: '+1,250.00 USD' }).getByText('Received', { exact: true }).waitFor()
})

test('an error is never saved as the voucher of a transfer', async () => {
  const page = await app.open({ as: lin, at })
  await tap(page.getByRole('button', { name: '-1,215.00 USD' }))
  const button = page.getByRole('button', { name: 'Get the receipt' })
  // Without phoneStandIn this gives undefined, not an empty list, so the first check can not pass
  // by accident.
  const saved = () => page.evaluate(() => window.phoneStandIn?.calls.filter(call => call.service === 'offerDocument'))
  await app.client().steer('fault', { path: 'remittanceVoucherPdf', code: 500, msg: 'Not now' })
  await tap(button)
  await page.getByText('Not now').waitFor()
  expect(await saved()).toEqual([])
  // The fault was used up by the first request, so the same button now brings the receipt.
  await tap(button)
  await page.getByText('The receipt has been saved').waitFor()
  expect(await saved()).toHaveLength(1)
})
