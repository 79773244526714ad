/*
 * Withdraws USDT through the pages and compares what the user sees with two facts from outside
 * them: how many withdrawal requests left the browser, and how much the sandbox's ledger took.
 * Before each test a new page is opened and both measures start afresh. The helpers build on one
 * another: fillIn goes to the confirmation, withdraw on through the e-mailed code, and enterPin
 * gives the last consent. Faults and clock moves set from the tests bring about lost answers,
 * delays and final results.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { Client } from '../sandbox/client.ts'
import { lin, passCheck, pressKeys, settle, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
/**
 * The network fee is 1 USDT, so of 250 taken 249 arrive.
 */
const amount = 250
const address = 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa'

/**
 * Reads the ledger itself and not the page, so a wrong display can't hide a wrong booking.
 */
const balance = () =>
  app.sandbox.world.ledger.available({
    uid: app.sandbox.world.people.byEmail(lin.email)?.uid ?? '',
    account: 'FUNDS',
    coin: 'USDT',
  })

let client: Client
let page: Page
/**
 * Taken anew before each test, so what earlier withdrawals cost doesn't count.
 */
let before: ReturnType<typeof balance>
let sent = 0

beforeEach(async () => {
  client = await app.client().signIn(lin)
  await client.steer('survey', { isOn: false })
  page = await app.open({ as: lin, at: '/pagesA/project/assets/withdraw?symbol=USDT' })
  before = balance()
  sent = 0
  // Counts requests as they leave, so one whose answer is dropped counts too. The comparison gives
  // true or false, which Number turns into 1 or 0.
  page.on('request', request => (sent += Number(request.url().endsWith('/transfer/withdraw'))))
})

/**
 * 250 after one withdrawal, 0 when nothing was taken or all of it came back.
 */
const taken = () => before.minus(balance()).toNumber()
const button = (name: string) => page.getByRole('button', { name, exact: true })

/** With hurried fingers, up to the confirmation. */
async function fillIn(arriving: string, to = address): Promise<void> {
  await tap(page.getByLabel('Network'))
  await tap(page.getByRole('radio', { name: /^TRC20/ }))
  // A space, a zero-width space and a line break surround the address, as can happen when one is
  // pasted; the form has to cope with them.
  await page.getByLabel('Address', { exact: true }).fill(` ${to}\u200b\n`)
  await page.getByLabel('Memo or tag').fill('4711')
  await page.getByLabel('Amount to withdraw').fill(String(amount))
  // The second tap comes at once and must not upset the step to the confirmation.
  await tapTwice(button('Next'))
  await page.getByRole('heading', { name: 'Check your withdrawal' }).waitFor()
  await page.getByText(arriving).last().waitFor()
}

/** From the form to the code that came by e-mail. */
async function withdraw(to = address): Promise<void> {
  await fillIn('249 USDT', to)
  await tap(button('Confirm'))
  await passCheck(page, client, lin.email)
}

/** The PIN comes last. */
async function enterPin(): Promise<void> {
  await pressKeys(page, lin.pin)
  // A double tap on the last button is where a withdrawal could go out twice; the tests see that
  // in the count of requests.
  await tapTwice(page.getByRole('dialog').last().getByRole('button', { name: 'Confirm' }))
}

test('a withdrawal leaves once, and is followed until it is completed', async () => {
  await withdraw()
  await enterPin()
  await page.getByRole('heading', { name: 'Sending 250 USDT' }).waitFor()
  await page.getByRole('definition').getByText('249 USDT').waitFor()
  await tap(button('View details'))
  await page.getByRole('heading', { name: 'Withdrawal details' }).waitFor()
  // It decides whose coins they are.
  await page.getByRole('button', { name: '4711' }).waitFor()
  // Results come with the sandbox's clock, so a minute is skipped instead of waited for.
  await client.steer('clock', { move: 60_000 })
  await page.getByRole('definition').getByText('Withdrawn').waitFor()
  await page.goBack()
  await page.waitForURL(/orderHistory/)
  expect([sent, taken()]).toEqual([1, amount])
})

test('a withdrawal that is turned down says so, and its money is back', async () => {
  // The last four characters become "dead", and the sandbox turns down a withdrawal to such an
  // address.
  await withdraw(`${address.slice(0, -4)}dead`)
  await enterPin()
  await page.getByRole('heading', { name: 'Sending 250 USDT' }).waitFor()
  await client.steer('clock', { move: 60_000 })
  await page.getByRole('heading', { name: 'Rejected' }).waitFor()
  // The request did go out once, yet the balance is as before, because the amount was given back.
  expect([sent, taken()]).toEqual([1, 0])
  await page.goBack()
  // Going back must not lead into any step of the withdrawal that is over.
  await page.waitForURL(url => !/succeedWithdraw|checkwithdraw|assets.withdraw/.test(url.hash))
})

test('a withdrawal whose answer was lost is sent once, and stands in the records', async () => {
  // The request is carried out and its answer is lost, so the page can't know the result while the
  // ledger already shows 250 less.
  await client.steer('fault', { path: 'withdraw', answer: 'drop' })
  await withdraw()
  await enterPin()
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(button('See my records'))
  await page.waitForURL(/orderHistory/)
  const { result } = await client.call<{ data: unknown[] }>('searchFundsTransactionList', { pageNum: 1, pageSize: 1 })
  expect(result.data).toMatchObject([{ amount: String(-amount), coinSymbol: 'USDT', type: 2 }])
  expect([sent, taken()]).toEqual([1, amount])
})

test('nothing is sent for a user who goes back while the code is being checked', async () => {
  await client.steer('fault', { path: 'emailCodeCompare', delay: 1000 })
  // Set up before the form is filled in, so that the delayed answer can't slip by.
  const checked = page.waitForResponse(/emailCodeCompare/)
  await withdraw()
  await page.goBack()
  await checked
  await page.getByRole('heading', { name: 'Select one verification method' }).waitFor()
  // A count of zero proves something once the late answer has come and the page has had time to
  // act on it.
  await settle(page)
  expect([sent, taken()]).toEqual([0, 0])
})

test('a withdrawal whose network fee has risen meanwhile can only be changed, and then tells the new one', async () => {
  let hasRisen = false
  await page.route('**/getWithdrawFee', route => {
    // Stays true once the confirmation page has asked. Until then the fee is 0.5, so 249.5 would
    // arrive; afterwards the request falls through to the sandbox, whose fee of 1 leaves 249.
    hasRisen ||= page.url().includes('checkwithdraw')
    return hasRisen ? route.fallback() : route.fulfill({ json: { code: 200, msg: '', result: '0.5' } })
  })
  await fillIn('249.5 USDT')
  await page.getByText('The network fee is 1 USDT now').waitFor()
  expect(await button('Confirm').count()).toBe(0)
  await tap(button('Change the withdrawal'))
  await page.getByText('249 USDT').waitFor()
  expect(taken()).toBe(0)
})

test('the memo that came with a scanned or pasted code doesn’t stay with another address', async () => {
  const field = page.getByLabel('Address', { exact: true })
  const memo = () => page.getByLabel('Memo or tag').inputValue()
  await field.fill(`tron:${address}?memo=4711`)
  expect(await memo()).toBe('4711')
  // A trailing space doesn't make it another address, so the memo stays; the changed ending below
  // does, and clears it.
  await field.fill(`${address} `)
  expect(await memo()).toBe('4711')
  await field.fill(`${address.slice(0, -2)}bb`)
  expect(await memo()).toBe('')
})
