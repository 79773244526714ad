/*
 * Buys a prepaid card as a visitor without an account and follows it from the order to the look-up
 * of its balance. The first test lets the sandbox play the payment, the clock and the mail; the
 * second answers the order itself, to see that the page shows what the service returned.
 */
import { expect, test } from 'vitest'
import { tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

test('a visitor buys a card, comes back after a reload, and sees what is on it', async () => {
  const client = app.client()
  const page = await app.open({ at: '/pagesA/project/zelvocard/index' })
  await page.getByText('$525.30').first().waitFor()
  await tap(page.getByRole('radio', { name: '$100' }))
  await tapTwice(page.getByRole('button', { name: 'Pay $113.30' }))
  await page.getByText('Exactly 113.30 USDT must arrive').waitFor()
  // The payment arrives before the reload, so the page has to find its order again by itself.
  await client.steer('prepaid-card')
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Close' }))
  await page.reload()
  // A payment that has come meanwhile is told at once.
  await page.getByText('Payment received!').waitFor()
  await page.getByLabel('Email for the card').fill('reader@example.com')
  await tap(page.getByRole('button', { name: 'Submit email' }))
  await page.getByText('We are preparing your card').waitFor()
  // Moves the sandbox's clock on, where the test would otherwise have to wait for the card.
  await client.steer('clock', { move: 5000 })
  const mails = app.sandbox.world.inbox.of('reader@example.com')
  expect(mails).toHaveLength(1)
  // Card number and CVV exist only in the mail: 16 digits, then 3. The first element, the whole
  // match, is skipped.
  const [, number = '', cvv = ''] = /(\d{16}), CVV (\d{3})/.exec(mails[0]?.text ?? '') ?? []
  await tap(page.getByRole('button', { name: 'Done' }))
  await tap(page.getByRole('button', { name: 'Already have a Zelvo Card?' }))
  await page.getByLabel('Card number').pressSequentially(number)
  await page.getByLabel('CVV').fill(cvv)
  await tap(page.getByRole('button', { name: 'Look up' }))
  await page.getByText('$100.00', { exact: true }).waitFor()
  // The number must not end up in the address, where the browser's history would keep it.
  expect(page.url()).not.toContain(number)
})

// Each row holds the way to pay, the service's answer and the texts that must appear. The dollar
// amount of the second row isn't in its answer: the page has to supply it.
test.each([
  [
    'USDT / USDC',
    { payAddress: '0x1', totalAmount: '525.30', coin: 'USDC', chain: 'BEP-20' },
    ['525.30 USDC', 'BEP-20'],
  ],
  [
    'WeChat Pay (QR)',
    { qrCodeUrl: 'data:image/gif;base64,R0lGODlhAQABAAAAACw=', wxPayAmountCad: 752.1 },
    ['752.10 CAD', '$541.06'],
  ],
])('who pays by %s reads what the service asks for, and not what was chosen', async (way, answer, told) => {
  const page = await app.open({ at: '/pagesA/project/zelvocard/index' })
  // Set before the order is sent. The request is answered in the browser and never reaches the
  // sandbox.
  await page.route('**/createOrder', route =>
    route.fulfill({ json: { code: 200, result: { orderNo: 'ZC9', ...answer } } }),
  )
  await tap(page.getByRole('radio', { name: way }))
  await tap(page.getByRole('button', { name: /^Pay / }))
  const sheet = page.getByRole('dialog')
  for (const text of [...told, 'ZC9']) await sheet.getByText(text).first().waitFor()
})
