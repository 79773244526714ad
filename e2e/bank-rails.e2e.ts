/*
 * Sends dollars to accounts at other banks and takes deposits in, comparing the account before and
 * after. The helpers follow the order of the pages: a payee is entered or picked, the amount is
 * filled in, the summary is confirmed and the PIN typed. Faults set in the sandbox cut in at
 * chosen requests, to show that neither a lost login nor a lost answer costs the user their input
 * or a second payment.
 */
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import type { BankAccount } from '../src/money/bank/records.ts'
import { lin, pressKeys, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const payees = '/pagesA/project/fiatDAW/transferOut/index?coin=USD'

/**
 * Asks the sandbox anew each time and takes the first USD account. Number copes with an amount
 * sent as text or as a number, which matters while the manner of answers is changed.
 */
async function available(): Promise<number> {
  const client = await app.client().signIn(lin)
  const { result } = await client.call<BankAccount[]>('getAccountInfo', { coinId: 'USD' })
  return Number(result[0]?.availableBalance)
}

async function choose(page: Page, field: string, value: string): Promise<void> {
  await tap(page.getByLabel(field))
  await tap(page.getByRole('radio', { name: value, exact: true }))
}

/**
 * The keys are the labels of the form. The same table fills the fields and later checks that they
 * were restored, so a new text field needs only a line here.
 */
const entries = {
  Bank: 'River Bank',
  "Payee's name": 'Mia Brook',
  'Account number': '55200310',
  'Routing number': '011000015',
  City: 'Boston',
  'Street and number': '12 Main Road',
  'Post code': '02110',
}

async function enterPayee(page: Page): Promise<void> {
  for (const [label, text] of Object.entries(entries)) await page.getByLabel(label, { exact: true }).fill(text)
  await choose(page, 'Country or region', 'United States')
  await choose(page, 'State or province', 'Massachusetts')
}

/** From the payee to the last look at what is sent. */
async function prepare(page: Page, payee: string, amount: string): Promise<void> {
  await tap(page.getByRole('radio', { name: payee }))
  await tap(page.getByRole('button', { name: 'Next' }))
  await page.getByLabel('Amount to send').fill(amount)
  // The page beneath has a button of that name too, until this one has come in.
  await page.getByRole('radio', { name: payee }).waitFor({ state: 'hidden' })
  await tap(page.getByRole('button', { name: 'Next' }))
}

/** Sends what is on screen, with the payment PIN. */
async function send(page: Page): Promise<void> {
  await tapTwice(page.getByRole('button', { name: 'Send now' }), { delay: 50 })
  // The sum is fixed here, so this helper only suits transfers prepared with an amount of 100.
  await page.getByText('To send $100.00 to').waitFor()
  await pressKeys(page, lin.pin)
  await tapTwice(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }), { delay: 50 })
}

test('details for a deposit are those of the chosen currency and account, and the money arrives there', async () => {
  const client = app.client()
  await client.steer('bank-account', { user: lin.email, coin: 'EUR' })
  await client.steer('clock', { move: 2 * 60_000 })
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/fiatTransferIn?symbol=USD' })
  await page.getByText('Routing number').waitFor()
  const before = await available()

  await choose(page, 'Currency', 'EUR')
  await page.getByText('IBAN').waitFor()
  // The routing number belongs to the dollar details; left standing beside the IBAN, it could be
  // copied for the wrong currency.
  expect(await page.getByText('Routing number').count()).toBe(0)

  await client.steer('bank-deposit', { user: lin.email, coin: 'USD', amount: '500', rail: 'ACH' })
  // Of the 500 sent in, 499.5 arrive, as 0.5 is kept as a fee.
  expect((await available()) - before).toBeCloseTo(499.5, 2)
})

test('a payee whose login ends at "Save payee" stands there again when its owner has signed in', async () => {
  const form = '/pagesA/project/fiatDAW/transferOut/addBank?symbol=USD'
  const page = await app.open({ as: lin, at: form })
  await enterPayee(page)
  await choose(page, 'Relationship to you', 'Friend')
  // The login ends exactly at saving: this one request is refused with 401, and the form is
  // already filled in.
  await app.client().steer('fault', { path: 'createCounterParty', count: 1, status: 401 })
  await tap(page.getByRole('button', { name: 'Save payee' }))
  await page.waitForFunction(() => location.hash.includes('login/login'))
  const { token } = await app.client().signIn(lin)
  // Puts the new token where the page looks for it, in place of going through the login form.
  await page.evaluate(token => localStorage.setItem('token', JSON.stringify(token)), token)
  // The added query makes this a different document address, so the page is loaded afresh and the
  // entries can not simply have stayed in memory.
  await page.goto(`${app.sandbox.url}/?again#${form}`)
  await page.getByLabel('Relationship to you').getByText('Friend').waitFor()
  await page.getByLabel('State or province').getByText('Massachusetts').waitFor()
  for (const [label, text] of Object.entries(entries))
    expect(await page.getByLabel(label, { exact: true }).inputValue()).toBe(text)
})

test('a new payee is paid once, and amount and fee leave the account as they were confirmed', async () => {
  const page = await app.open({ as: lin, at: payees })
  await tap(page.getByRole('button', { name: 'Add a payee' }))
  await enterPayee(page)
  await tapTwice(page.getByRole('button', { name: 'Save payee' }))
  await page.getByRole('radio', { name: 'Mia Brook' }).waitFor()
  await app.client().steer('clock', { move: 5000 })

  const before = await available()
  await prepare(page, 'Mia Brook', '100')
  // The amount of 100 plus a fee of 3.80, and the same total has to leave the account.
  await page.getByText('$103.80').waitFor()
  await send(page)
  await page.getByRole('heading', { name: 'On its way' }).waitFor()
  expect(before - (await available())).toBeCloseTo(103.8, 2)

  await page.goBack()
  // Back must leave the whole transfer, not return to a form that has already been sent.
  await page.waitForURL(({ href }) => !href.includes('transferOut'))
})

test.each(['texts', 'numbers', 'least'])('somebody at another bank is paid when answers come as %s', async name => {
  const before = await available()
  await app.client().steer('manner', { name })
  onTestFinished(() => app.client().steer('manner', { name: 'usual' }))
  const page = await app.open({ as: lin, at: payees })
  await prepare(page, 'R. Fields', '100')
  await page.getByText('$103.80').waitFor()
  await send(page)
  await page.getByRole('heading', { name: 'On its way' }).waitFor()
  expect(before - (await available())).toBeCloseTo(103.8, 2)
})

test('a transfer whose answer was lost reads unknown, and is not sent again', async () => {
  const page = await app.open({ as: lin, at: payees })
  let sent = 0
  page.on('request', request => (sent += Number(request.url().endsWith('/createWithDraw'))))
  const before = await available()
  // Only the answer is lost. The transfer itself goes through, as the balance shows at the end, so
  // sending again would pay twice.
  await app.client().steer('fault', { path: 'createWithDraw', answer: 'drop' })
  await prepare(page, 'R. Fields', '100')
  await send(page)
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'See my records' }))
  await page.waitForURL(/orderHistoryBank/)
  // Rounding removes float noise, such as 103.79999999999995, before the exact comparison.
  expect([sent, Number((before - (await available())).toFixed(2))]).toEqual([1, 103.8])
})
