/*
 * Asks for an account statement the way a customer does in the browser, then checks the result
 * away from the page. The page and the API client are signed in as the same user, so what the
 * address form saved can be read back through the API. The mail is read from the sandbox's inbox,
 * where the saved address must appear in full.
 */
import { expect, test } from 'vitest'
import { lin, pressKeys, tap, useApp } from './harness.ts'

const app = useApp()

test('a statement is mailed once its address is complete', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pages/project/index/index?switchTabbarTab=bank' })
  await tap(page.getByRole('listitem').getByRole('button', { name: 'Savings' }))
  await tap(page.getByRole('button', { name: 'Statement' }))
  await tap(page.getByRole('button', { name: 'Address' }))

  await tap(page.getByLabel('Country or region'))
  await page.getByRole('searchbox').fill('united states')
  await tap(page.getByRole('radio', { name: 'United States', exact: true }))
  await tap(page.getByLabel('State or province'))
  await page.getByRole('searchbox').fill('ny')
  await tap(page.getByRole('radio', { name: 'New York' }))
  for (const [field, text] of [
    ['City', 'Albany'],
    ['Post code', '12207'],
    ['Address', '1 State Street'],
  ] as const) {
    await page.getByLabel(field, { exact: true }).fill(text)
  }
  await tap(page.getByRole('button', { name: 'Save' }))

  // Waiting for the new address ties the rest to a finished save; post code and city are shown
  // joined, "12207" and "Albany".
  await page.getByText('12207 Albany').waitFor()
  for (const field of ['First month', 'Last month']) {
    await tap(page.getByLabel(field))
    await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
  }
  await page.getByLabel('Email to send it to').fill('books@example.com')
  await tap(page.getByRole('button', { name: 'Send statement' }))
  await pressKeys(page, lin.pin)
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
  await page.getByText('The statement is on its way').waitFor()
  const [mail] = app.sandbox.world.inbox.of('books@example.com')
  expect(mail?.text).toContain('1 State Street, 12207 Albany, US')
  // The list offered "New York", but the code "NY" must be stored, so a form that saved the label
  // would fail here.
  expect((await client.call('getBankBillBaseInfo', { accountNumber: '831000700025' })).result).toMatchObject({
    state: 'NY',
  })
})
