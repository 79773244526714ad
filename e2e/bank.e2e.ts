import { expect, test } from 'vitest'
import { lin, nextTap, useApp } from './harness.ts'

const app = useApp()

test('a statement is mailed once its address is complete', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pages/project/index/index?switchTabbarTab=bank' })
  await page.getByRole('listitem').getByRole('button', { name: 'Savings' }).click()
  await page.getByRole('button', { name: 'Statement' }).click()
  await page.getByRole('button', { name: 'Address' }).click()

  await page.getByLabel('Country or region').click()
  await page.getByRole('searchbox').fill('united states')
  await page.getByRole('radio', { name: 'United States', exact: true }).click()
  await page.getByLabel('State or province').click()
  await page.getByRole('searchbox').fill('ny')
  await page.getByRole('radio', { name: 'New York' }).click()
  for (const [field, text] of [
    ['City', 'Albany'],
    ['Post code', '12207'],
    ['Address', '1 State Street'],
  ] as const) {
    await page.getByLabel(field, { exact: true }).fill(text)
  }
  await page.getByRole('button', { name: 'Save' }).click()

  await page.getByText('12207 Albany').waitFor()
  for (const field of ['First month', 'Last month']) {
    await page.getByLabel(field).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  }
  await page.getByLabel('Email to send it to').fill('books@example.com')
  await nextTap(page)
  await page.getByRole('button', { name: 'Send statement' }).click()
  for (const digit of lin.pin) await page.getByRole('button', { name: digit, exact: true }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  await page.getByText('The statement is on its way').waitFor()
  const [mail] = app.sandbox.world.inbox.of('books@example.com')
  expect(mail?.text).toContain('1 State Street, 12207 Albany, US')
  expect((await client.call('getBankBillBaseInfo', { accountNumber: '831000700025' })).result).toMatchObject({
    state: 'NY',
  })
})
