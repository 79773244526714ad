/*
 * Pays other users from balances and bank accounts, and checks that the money moves once, to the
 * right person, or not at all. The tests reach the form by a scanned code, a pasted link, a typed
 * email or an open account, and those that go through with it share the steps from there to the
 * PIN. Results are read from the sandbox's balances and ledger, and where a double or early
 * payment is the risk, from a count of requests. The payer is lin throughout, whose PIN is typed,
 * and the payee is friend.
 */
import type { Page } from 'playwright-core'
import { toBuffer } from 'qrcode'
import { expect, onTestFinished, test } from 'vitest'
import { openBankAccount } from '../sandbox/bank/accounts.ts'
import { friend, lin, pressKeys, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const userOf = ({ email }: { email: string }) => app.sandbox.world.people.byEmail(email)!

/**
 * The exact match keeps "Pay" from also hitting "Pay with". It counts for strings only; a pattern
 * is matched as it is written.
 */
const press = (page: Page, name: string | RegExp) => tap(page.getByRole('button', { name, exact: true }))

/** From the form to the payment PIN. */
async function pay(page: Page): Promise<void> {
  await press(page, 'Pay')
  // Confirm belongs to the summary, so that has to be up before it is pressed.
  await page.getByText('They receive').waitFor()
  await press(page, 'Confirm')
  await enterPin(page)
}

async function enterPin(page: Page): Promise<void> {
  await pressKeys(page, lin.pin)
  // The last dialog is the one on top, should another still be open beneath. Confirm is tapped
  // twice, so each test that pays also tries whether a second tap pays again.
  await tapTwice(page.getByRole('dialog').last().getByRole('button', { name: 'Confirm' }))
}

/** Requests that pay somebody. */
function countPayments(page: Page): () => number {
  let sent = 0
  const paths = /createQxTransfers|createTransfers|qxTransferRail/i
  page.on('request', request => (sent += Number(request.method() === 'POST' && paths.test(request.url()))))
  return () => sent
}

test('a scanned request is paid to the one who asked, and both see it', async () => {
  const before = app.balance(friend.email, 'USD')
  const page = await app.open({
    as: lin,
    at: '/pages/project/index/index?tab=bank',
    // The flag has to be in storage before the page's own scripts run, which an init script
    // ensures.
    prepare: page => page.addInitScript(() => localStorage.setItem('ZELVO_GUIDE_BANK', '1')),
  })
  // The name in the link is deliberately wrong. Only the uid may decide who is paid, so the page
  // must show the email of its owner and not "Somebody else".
  const query = `uid=${userOf(friend).frontUid}&name=Somebody%20else&amount=25.5&symbol=USD&supplyCoin=USD%7C`
  const code = await toBuffer(`https://example.com/h5/#/pagesA/project/fiatDAW/receivePay?${query}`)
  await press(page, 'Scan')
  // The wait begins before the press; the other way round, the event could be over before anyone
  // listens.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Choose a picture')])
  await chooser.setFiles({ name: 'code.png', mimeType: 'image/png', buffer: code })

  await page.getByText(friend.email).waitFor()
  expect(await page.getByText('Somebody else').count()).toBe(0)
  // The tab beneath has a button of that name too, until the page has come in.
  await page.locator('#quick_out').waitFor({ state: 'hidden' })
  await pay(page)
  await page.getByRole('heading', { name: 'Paid' }).waitFor()
  expect(app.balance(friend.email, 'USD').minus(before).toNumber()).toBe(25.5)
  await press(page, 'See my records')
  await page.getByText('-25.50 USD').waitFor()

  const theirs = await app.open({ as: friend, at: '/pagesA/project/assets/order/orderHistory' })
  await theirs.getByText(/\+25\.5/).waitFor()
})

test('a request that is pasted where the payee is asked for is paid as it was asked for', async () => {
  const before = app.balance(friend.email, 'USDC')
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/withdrawQx?symbol=USDT' })
  // Decoded, supplyCoin reads "USDC|,USDT|". The request is for USDC while the page was opened for
  // USDT, so the payer gives USDT and the payee still gets 12.5 USDC.
  const query = `uid=${userOf(friend).frontUid}&amount=12.5&symbol=USDC&supplyCoin=USDC%7C%2CUSDT%7C`
  const payee = page.getByLabel('Payee')
  await payee.fill(`Please pay: https://example.com/h5/#/pagesA/project/fiatDAW/receivePay?${query}`)
  // The link is taken apart when the field is left, and only the uid stays in it.
  await payee.blur()
  expect(await payee.inputValue()).toBe(userOf(friend).frontUid)
  await press(page, 'Next')
  await page.getByText(friend.email).waitFor()
  await page.getByText('12.5 USDC').first().waitFor()
  await page.getByRole('button', { name: /^Pay with.*USDT/ }).waitFor()
  await pay(page)
  await page.getByRole('heading', { name: 'Paid' }).waitFor()
  expect(app.balance(friend.email, 'USDC').minus(before).toNumber()).toBe(12.5)
})

test('a quote that runs out while the PIN is typed pays nobody; the next one pays once', async () => {
  // The payee needs an account in EUR before the money can be sent there. It is new, so its
  // balance at the end is this payment alone.
  const [before, account] = [app.balance(lin.email, 'USDT'), openBankAccount(app.sandbox.world, userOf(friend), 'EUR')]
  const page = await app.open({
    as: lin,
    at: '/pagesA/project/fiatDAW/withdrawBankQx',
    // The browser's clock is replaced before the page starts, so that timers set by the page obey
    // the jump below. The sandbox has its own clock, which this does not move.
    prepare: page => page.clock.install(),
  })
  const payments = countPayments(page)
  await page.getByLabel('Payee').fill(friend.email)
  await press(page, 'Next')
  await press(page, 'USD')
  await tap(page.getByRole('radio', { name: 'EUR' }))
  await page.getByRole('textbox', { name: 'Mara gets' }).fill('40')
  await press(page, /^Pay with/)
  await tap(page.getByRole('radio', { name: 'USDT' }))
  await press(page, 'Pay')
  await press(page, 'Confirm')
  // The jump falls between confirming the quote and typing the PIN, which is the moment this test
  // is about.
  await page.clock.fastForward(31_000)
  await enterPin(page)
  await page.getByRole('heading', { name: 'Quote expired' }).waitFor()
  expect([payments(), app.balance(lin.email, 'USDT').eq(before)]).toEqual([0, true])

  await press(page, 'Get new rate')
  await page.getByText('They receive').waitFor()
  await press(page, 'Confirm')
  await enterPin(page)
  await page.getByRole('heading', { name: 'Paid' }).waitFor()
  const place = { uid: userOf(friend).uid, account: `BANK:${account.id}`, coin: 'EUR' } as const
  // The count covers both attempts: none for the expired quote and one for the new one.
  expect([payments(), app.sandbox.world.ledger.balance(place).toNumber()]).toEqual([1, 40])
})

test('who begins on an account pays from it, also when the bank tells of it late', async () => {
  const { world } = app.sandbox
  const { uid } = userOf(lin)
  const account = openBankAccount(world, userOf(lin), 'EUR', 'Holiday')
  // The two sums differ on purpose: €90.00 on the page can only be the account's own money, not
  // the 400 in the other place.
  world.ledger.book([{ uid, account: `BANK:${account.id}`, coin: 'EUR', amount: 90 }], { kind: 'deposit' })
  world.ledger.book([{ uid, account: 'FUNDS', coin: 'EUR', amount: 400 }], { kind: 'deposit' })
  const page = await app.open({
    as: lin,
    at: `/pagesA/project/fiatDAW/fiatAccount?accountNumber=${account.number}`,
  })
  await page.getByText('€90.00').waitFor()
  await tap(page.locator('#quick_item_out'))
  await tap(page.getByRole('button', { name: "To another user's Funding Account" }))
  await page.getByLabel('Payee').fill(friend.email)
  // Set just before Next, so the failure hits the step where the accounts are loaded. It happens
  // once; a later try succeeds, and the account the user began on must then be the one chosen.
  await app.client().steer('fault', { path: 'getAccountInfo', status: 500, count: 1 })
  await press(page, 'Next')
  await page.getByText("Your bank accounts couldn't be loaded").waitFor()
  await page.getByRole('button', { name: /^From.*Holiday/ }).waitFor()
})

test.each(['usual', 'texts', 'numbers', 'least'])(
  'a balance is paid from a balance though the bank says nothing of the payee, with answers as %s',
  async name => {
    const before = app.balance(friend.email, 'USD')
    const client = app.client()
    // Registered before the sandbox is changed, so that faults and manner are reset even when the
    // test fails halfway. The tests of this file share one app.
    onTestFinished(async () => {
      await client.steer('clear-faults')
      await client.steer('manner', { name: 'usual' })
    })
    await client.steer('manner', { name })
    // A high count, so that repeated requests fail too and the page really has to do without this
    // answer.
    await client.steer('fault', { path: 'getTransferAccount', code: 500, count: 50 })
    const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/withdrawBankQx?isQx=1' })
    await page.getByLabel('Payee').fill(friend.email)
    await press(page, 'Next')
    await page.getByRole('textbox', { name: 'Mara gets' }).fill('10')
    await press(page, /^From/)
    await tap(page.getByRole('radio', { name: 'Funding Account' }))
    await pay(page)
    await page.getByRole('heading', { name: 'Paid' }).waitFor()
    expect(app.balance(friend.email, 'USD').minus(before).toNumber()).toBe(10)
  },
)

test('nobody is paid who is not there, or has no account where the money should arrive', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/withdrawBankQx' })
  const payments = countPayments(page)
  await page.getByLabel('Payee').fill('nobody@example.com')
  await press(page, 'Next')
  await page.getByText('There is no such user').waitFor()
  // The spaces around the address must not keep the payee from being found.
  await page.getByLabel('Payee').fill(` ${friend.email} `)
  await press(page, 'Next')
  await page.getByRole('textbox', { name: 'Mara gets' }).fill('10')
  await press(page, 'Pay')
  await page.getByText('The payee has no bank account in USD').waitFor()
  await press(page, 'Got it')
  expect(payments()).toBe(0)
})

test('an account that still holds a cent can not be closed', async () => {
  const { world } = app.sandbox
  const user = userOf(lin)
  const account = openBankAccount(world, user, 'GBP')
  const place = { uid: user.uid, account: `BANK:${account.id}`, coin: 'GBP' } as const
  // One cent is the least the account can hold in pounds, and it is enough to keep the button
  // disabled.
  world.ledger.book([{ ...place, amount: '0.01' }], { kind: 'deposit' })
  const address = `/pagesA/project/fiatDAW/accountCancellation/index?accountNumber=${account.number}`
  const page = await app.open({ as: lin, at: address })
  await page.getByText('£0.01').waitFor()
  await page.getByText('There is still money in this account').waitFor()
  expect(await page.getByRole('button', { name: 'Close account' }).isDisabled()).toBe(true)
})
