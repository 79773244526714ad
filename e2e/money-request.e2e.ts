/*
 * Follows a request for money from the form to the account. Lin creates the link and mails it, a
 * stranger opens it from the sandbox's inbox, looks at the ways to pay and reports a payment. The
 * deposit is then made by hand, because the stranger's report moves no money by itself here, and
 * Lin's messages and account are read for it.
 */
import { expect, test } from 'vitest'
import { lin, useApp } from './harness.ts'

const app = useApp()

test('a stranger pays what Lin asks for, with the details of her account', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/receive' })
  // Typed with a decimal comma; the stranger reads it as 250.5 below.
  await page.getByLabel('How much do you want to receive?').fill('250,5')
  await page.getByLabel('Counted in').click()
  await page.getByRole('dialog').getByRole('radio', { name: 'USD', exact: true }).click()
  await page.getByRole('button', { name: 'Create payment link' }).click()
  await page.getByRole('img', { name: 'Scan to pay' }).waitFor()
  await page.getByRole('button', { name: 'Send it to an email address' }).click()
  await page.getByLabel('Who is to pay?').fill('stranger@example.com')
  await page.getByRole('button', { name: 'Send payment request' }).click()
  await page.getByText('Request sent').waitFor()
  const [mail] = app.sandbox.world.inbox.of('stranger@example.com')
  const link = /https?:\S+/.exec(mail?.text ?? '')?.[0] ?? ''

  const stranger = await app.open()
  // The clock has to be in place before the link is opened, so that the page's timers run on it
  // when 20 seconds are skipped.
  await stranger.clock.install()
  await stranger.goto(link)
  await stranger.getByText('250.5 USD').first().waitFor()
  await stranger.getByRole('radio', { name: 'USDT' }).click()
  // The rate isn't fixed, so amounts from 250 up to just under 260 pass.
  await stranger.getByText(/^25\d\.\d+ USDT$/).waitFor()
  await stranger.getByRole('radio', { name: 'USD', exact: true }).click()
  await stranger.getByRole('radio', { name: 'Wise' }).click()
  await stranger.getByRole('button', { name: /^Account Number 831000700025/ }).waitFor()
  await stranger.clock.fastForward(20_000)
  await stranger.getByRole('button', { name: 'I have paid, tell the receiver' }).click()
  await stranger.getByRole('dialog').getByRole('button', { name: 'I have paid' }).click()
  await stranger.getByRole('heading', { name: 'Receiver told' }).waitFor()

  // The message names the 250.5 that was asked for, while the account's own line reads 250.00.
  await client.steer('bank-deposit', { user: lin.email, coin: 'USD', amount: 250.5, rail: 'ACH', from: 'A stranger' })
  const { result } = await client.call<{ data: { msgInnerInfo: string }[] }>('innerMsg', { pageNum: 1, pageSize: 10 })
  expect(JSON.stringify(result)).toContain('250.5 USD')
  const receiver = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/fiatAccount?accountNumber=831000700025' })
  await receiver.getByText('+250.00 USD').waitFor()
})
