/*
 * Moves money between the accounts of one user and checks the ledger, the records and the page
 * against each other. Before each test a client is signed in, which steers the sandbox and reads
 * records. The function open gives a page together with a list of the transfer requests it sends,
 * transfer fills in and confirms an amount, and held reads what the ledger has available. Most
 * checks compare held before and after, so the first reading must come before the transfer.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { bankAccounts, bankPlace } from '../sandbox/bank/accounts.ts'
import type { Client } from '../sandbox/client.ts'
import type { Account } from '../sandbox/frame/ledger.ts'
import { lin, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const transferPage = '/pagesA/project/assets/transfer'

let client: Client
beforeEach(async () => {
  client = await app.client().signIn(lin)
})

/**
 * Gives a plain number, which can carry tiny rounding errors. Sums with fractions are therefore
 * compared to six decimals.
 */
function held(account: Account, coin: string): number {
  const { ledger, people } = app.sandbox.world
  return Number(ledger.available({ uid: people.byEmail(lin.email)?.uid ?? '', account, coin }))
}
/**
 * Asks for one page with one row, and so relies on the list beginning with the latest entry.
 * Without any record the result is undefined.
 */
const newest = async <Row>(name: 'queryBill' | 'searchFundsTransactionList') =>
  (await client.call<{ data: Row[] }>(name, { pageNum: 1, pageSize: 1 })).result.data[0]

async function open(query: string) {
  const page = await app.open({ as: lin, at: `${transferPage}?${query}` })
  const sent: string[] = []
  // Adds the address to the list when it ends in one of the two transfer paths. The listener is
  // set after opening, so requests of the first load don't count.
  page.on('request', request => /transfer\/transfer$|qxTransferRail$/.test(request.url()) && sent.push(request.url()))
  return { page, sent }
}

/** With hurried fingers. */
async function transfer(page: Page, amount: string): Promise<void> {
  await page.getByLabel('Enter an amount to transfer').fill(amount)
  await tap(page.getByRole('button', { name: 'Transfer', exact: true }))
  await tapTwice(page.getByRole('button', { name: 'Confirm', exact: true }))
}

test('USDT goes into the futures account and comes back, and every record says so', async () => {
  const { page, sent } = await open('from=funds')
  const before = [held('FUNDS', 'USDT'), held('CONTRACT', 'USDT')] as const
  await transfer(page, '1,250.5')
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
  expect(held('FUNDS', 'USDT')).toBeCloseTo(before[0] - 1250.5, 6)
  expect(held('CONTRACT', 'USDT')).toBeCloseTo(before[1] + 1250.5, 6)
  // The two lists see the same move from opposite sides: 1250.5 comes into the futures account and
  // leaves the funding account as -1250.5. On the way back the type and the sign change.
  expect(await newest('queryBill')).toMatchObject({ type: 5, size: '1250.5' })
  expect(await newest('searchFundsTransactionList')).toMatchObject({ amount: '-1250.5', coinSymbol: 'USDT' })

  await page.goBack()
  const entry = page.getByLabel('Enter an amount to transfer')
  await entry.fill('1250.5')
  await tap(page.getByRole('button', { name: 'Transfer the other way round' }))
  // Turning the direction keeps the amount and shows it with its separator.
  expect(await entry.inputValue()).toBe('1,250.5')
  await transfer(page, '1250.5')
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
  expect(held('FUNDS', 'USDT')).toBeCloseTo(before[0], 6)
  expect(await newest('queryBill')).toMatchObject({ type: 6, size: '-1250.5' })
  // Each transfer was confirmed with a double tap, yet two transfers must have made two requests,
  // not four.
  expect(sent).toHaveLength(2)
})

test('money from a bank account arrives in the funding account, or is said to be on its way', async () => {
  const user = app.sandbox.world.people.byEmail(lin.email)!
  const bank = bankAccounts(user)[0]!
  const { account } = bankPlace(user, bank)
  const before = [held(account, 'USD'), held('FUNDS', 'USD')] as const
  // Whoever has an account needn't wait for how the application for it ended.
  await client.steer('fault', { path: 'applicationStatus', answer: 'never', count: 9 })
  const { page } = await open(`isFiat=1&accountId=${bank.id}`)
  await transfer(page, '100')
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
  // The fault for the application status has to be lifted once the first transfer has shown that
  // it doesn't wait for that answer.
  await client.steer('clear-faults')
  expect([held(account, 'USD'), held('FUNDS', 'USD')]).toEqual([before[0] - 100, before[1] + 100])

  // With this delay the second transfer can't arrive during the test, so the page must call it
  // pending.
  await client.steer('bank-delay', { length: 60_000 })
  await page.goBack()
  await transfer(page, '50')
  await page.getByRole('heading', { name: 'Pending' }).waitFor()
  // The bank account has paid 100 + 50 = 150, but the funding account has still received just 100.
  // The missing 50 are on their way.
  expect([held(account, 'USD'), held('FUNDS', 'USD')]).toEqual([before[0] - 150, before[1] + 100])
})

test('an amount changed while the bank is asked is the one to confirm', async () => {
  const { page } = await open('')
  // The answer takes a second, which leaves time to change the amount between the tap and the
  // confirmation.
  await client.steer('fault', { path: 'getTransferAccount', delay: 1000, count: 1 })
  const button = page.getByRole('button', { name: 'Transfer', exact: true })
  await tap(button)
  await page.getByLabel('Enter an amount to transfer').fill('10')
  // While the button is busy, the question from the first tap is still open. Pressing it again
  // makes sense only after that.
  await expect.poll(() => button.getAttribute('aria-busy')).toBe('false')
  // A tap could hit the handle on its way back.
  await button.press('Enter')
  await page.getByRole('dialog').getByText('$10.00').waitFor()
})

test('a transfer whose answer was lost reads unknown, and is not sent again', async () => {
  const { page, sent } = await open('from=funds')
  const before = held('FUNDS', 'USDT')
  await client.steer('fault', { path: 'transfer/transfer', answer: 'drop' })
  await transfer(page, '25')
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'See my records' }))
  await page.waitForURL(/orderHistory/)
  // The 25 USDT have left although the answer was lost, so sending again would pay twice. The list
  // must hold one request.
  expect(held('FUNDS', 'USDT')).toBeCloseTo(before - 25, 6)
  expect(sent).toHaveLength(1)
})

test('from the contract screen money goes to the futures account, and as much as is typed over the balance', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/trade/index' })
  const before = held('CONTRACT', 'USDT')
  await tap(page.getByTitle('More', { exact: true }))
  await tap(page.getByRole('button', { name: 'Transfer', exact: true }))
  const amount = page.getByLabel('Enter an amount to transfer')
  // The page fills in an amount by itself. The test waits for it, since typing into an empty field
  // wouldn't show that the old figure is replaced.
  await expect.poll(() => amount.inputValue()).not.toBe('')
  await tap(amount)
  // Types key by key, as fill would clear the field itself and hide whether the page does so. If
  // the digits were added to the old amount, the value would not be "100".
  await amount.pressSequentially('100', { delay: 30 })
  expect(await amount.inputValue()).toBe('100')
  // The button that opened the form has the same name, so the last one is taken.
  await tap(page.getByRole('button', { name: 'Transfer', exact: true }).last())
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
  expect(held('CONTRACT', 'USDT')).toBeCloseTo(before + 100, 6)
})

test('an amount typed in one currency becomes no other sum in the next', async () => {
  // The second account has to exist before the page is opened, so that EUR can be chosen there.
  await client.steer('bank-account', { user: lin.email, coin: 'EUR', remark: 'Trips', amount: 900 })
  const { page } = await open('isFiat=1')
  const amount = page.getByLabel('Enter an amount to transfer')
  await amount.fill('100')
  await tap(page.getByRole('button', { name: 'USD', exact: true }))
  await tap(page.getByRole('radio', { name: 'EUR' }))
  await page.getByText('€900.00').waitFor()
  // The field must be empty after the change, or 100 dollars would silently turn into 100 euros.
  expect(await amount.inputValue()).toBe('')
})
