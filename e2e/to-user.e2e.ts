/*
 * Sends money to other users and to saved addresses, through confirmation and PIN, and checks what
 * arrives. Before each test a fresh transfer page is opened into the shared variable page, and the
 * helpers act on whatever page that holds. The path runs from enterAmount to enterPin, and
 * enterTransfer joins the two. The shared count sent tells how many withdrawals left the page,
 * which matters most where an answer is late, lost or never comes.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { friend, lin, passCheck, pressKeys, settle, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

let page: Page
let sent = 0

const open = () => app.open({ as: lin, phone: 'android', at: '/pagesA/project/assets/withdrawQx?symbol=USDT' })

/** From the payee to the confirmation. */
async function enterAmount(amount: string) {
  // The blanks around the address are on purpose: the page has to find the payee in spite of them.
  await page.getByLabel('Payee').fill(` ${friend.email} `)
  await tap(page.getByRole('button', { name: 'Next' }))
  await page.getByText(friend.email).waitFor()
  await page.getByLabel('Amount').fill(amount)
  await tap(page.getByRole('button', { name: 'Next' }))
  await page.getByText('They receive').waitFor()
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
}

async function enterPin(pin = lin.pin) {
  await pressKeys(page, pin)
  // The last dialog is the one on top when several are open. The double tap must not send the
  // money twice, which the tests check through sent.
  await tapTwice(page.getByRole('dialog').last().getByRole('button', { name: 'Confirm' }))
}

async function enterTransfer(amount: string) {
  await enterAmount(amount)
  await enterPin()
}

beforeEach(async () => {
  page = await open()
  sent = 0
  // This listener belongs to the page opened here. A test that puts another page in its place gets
  // no count from that one.
  page.on('request', request => (sent += Number(request.url().endsWith('/transfer/withdraw'))))
})

test('money sent to another user arrives at once, exactly as it was confirmed', async () => {
  const [before, theirs] = [app.balance(lin.email), app.balance(friend.email)]
  // The comma is typed as part of the amount and has to be read as a thousands separator, not as a
  // decimal one.
  await enterTransfer('1,050.25')
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
  await page.getByRole('definition').getByText('1,050.25 USDT').waitFor()
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(1050.25)
  expect(app.balance(friend.email).minus(theirs).toNumber()).toBe(1050.25)
  expect(sent).toBe(1)
})

test('no impatient tap leads away from how a transfer ended before that could be read', async () => {
  await enterTransfer('25')
  const end = page.getByRole('heading', { name: 'Transfer complete' })
  const again = page.getByRole('button', { name: 'Return to transfer' })
  await again.waitFor()
  // Clicks at the very moment the button appears, as a tap meant for the screen before would. It
  // must have no effect, while the later tap must work.
  await again.dispatchEvent('click', { detail: 1 })
  await settle(page)
  expect(await end.isVisible()).toBe(true)
  await tap(again)
  await page.getByRole('heading', { name: 'Withdraw' }).waitFor()
})

test('a transfer whose answer was lost reads unknown, and is not sent again', async () => {
  const before = app.balance(lin.email)
  await app.client().steer('fault', { path: 'withdraw', answer: 'drop' })
  await enterTransfer('25')
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'See my records' }))
  await page.waitForURL(/orderHistory/)
  // One request left and 25 USDT are gone, so the money did move although the page never heard of
  // it. A second attempt would show as 2 and 50.
  expect([sent, before.minus(app.balance(lin.email)).toNumber()]).toEqual([1, 25])
})

test('a transfer that the end of the app cuts off is told at the next start, once', async () => {
  await app.client().steer('fault', { path: 'withdraw', answer: 'never' })
  // Waiting starts before the transfer, or the request could be over before anybody looks for it.
  const asked = page.waitForRequest(/transfer\/withdraw/)
  await enterTransfer('25')
  // The reload must come after the request has left, for only then is the outcome open.
  await asked
  await page.reload()
  // Later on its user may have sent it again.
  const notice = page.getByRole('dialog', { name: "We don't know yet" })
  await notice.getByText('25 USDT').waitFor({ timeout: 5000 })
  await tap(notice.getByRole('button', { name: 'See my records' }))
  await page.waitForURL(/orderHistory/)
  await page.reload()
  // The page must have been drawn before the dialogs are counted. Right after a reload there would
  // be none in any case.
  await page.getByRole('heading', { level: 1 }).first().waitFor()
  expect([await notice.count(), sent]).toEqual([0, 1])
})

test('a link from another app waits until it is known what became of the money', async () => {
  const before = app.balance(lin.email)
  // The delay keeps the transfer open long enough for the link to arrive in the middle of it.
  await app.client().steer('fault', { path: 'withdraw', delay: 2000 })
  const asked = page.waitForRequest(/transfer\/withdraw/)
  await enterTransfer('25')
  await asked
  // The path holds a question mark and an equals sign of its own. Encoded, it stays one value of
  // the outer link.
  const link = `zelvora://open?path=${encodeURIComponent('/pagesA/error/index?type=403')}`
  await page.evaluate(link => window.phoneStandIn?.happen('link', link), link)
  // The order of the two waits is the point: first the end of the transfer is shown, then the page
  // of the link.
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
  await page.getByRole('heading', { name: '403' }).waitFor()
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(25)
})

test.each([
  ['usual', 'usual'],
  ['texts', 'several'],
  ['numbers', 'turned'],
  ['least', 'several'],
])('what a coin brings goes to somebody saved, with the PIN: manner "%s", %s pairs', async (manner, pairs) => {
  await app.client().steer('manner', { name: manner })
  await app.client().steer('pairs', { name: pairs })
  // Runs when the test ends, even if it fails, so the chosen manner doesn't stay in the sandbox.
  onTestFinished(() => app.client().steer('manner', { name: 'usual' }))
  const theirs = app.balance(friend.email)
  page = await app.open({ as: lin, at: '/pagesA/project/otc/sell?fromCurrency=BTC' })
  await page.getByLabel('Amount', { exact: true }).fill('0.01')
  await tap(page.getByLabel('They receive'))
  await tap(page.getByRole('radio', { name: 'USDT' }))
  await tap(page.getByRole('button', { name: /^Mara/ }))
  await tap(page.getByRole('button', { name: 'Sell BTC' }))
  // The amount stands in the element after its label, so it is reached from the label and kept to
  // compare with what arrives.
  const brought = await page
    .getByRole('dialog')
    .getByText('They receive')
    .locator('xpath=following-sibling::strong')
    .innerText()
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  await enterPin()
  // The coin is sold first and the proceeds are sent on, so the balance is asked repeatedly. It is
  // written like the text on the page: 1234.5 becomes "1,234.5 USDT". Without the setting for
  // digits, the format would round to three decimals.
  await expect
    .poll(
      () =>
        `${app.balance(friend.email).minus(theirs).toNumber().toLocaleString('en-US', { maximumFractionDigits: 8 })} USDT`,
    )
    .toBe(brought.trim())
})

test('what is sold to an address takes a check, and names the memo before it leaves', async () => {
  page = await app.open({ as: lin, at: '/pagesA/project/otc/sell?fromCurrency=BTC' })
  await page.getByLabel('Amount', { exact: true }).fill('0.01')
  await tap(page.getByLabel('They receive'))
  await tap(page.getByRole('radio', { name: 'XRP' }))
  await tap(page.getByRole('button', { name: /^Savings at the exchange/ }))
  await tap(page.getByRole('button', { name: 'Sell BTC' }))
  // The check comes before the confirmation here, whereas the transfer to a saved user asks for
  // the PIN alone.
  await passCheck(page, await app.client().signIn(lin), lin.email)
  const confirmation = page.getByRole('dialog').filter({ hasText: 'They receive' })
  await confirmation.getByText('104822719').waitFor()
  await tap(confirmation.getByRole('button', { name: 'Confirm', exact: true }))
  await enterPin()
  await page.getByText('Sold, and on its way').waitFor()
})

test('who has no PIN sets one, and finds the transfer as it was', async () => {
  const user = app.sandbox.world.people.byEmail(lin.email)!
  // The PIN is taken away in the sandbox after the first page was opened, so the page is opened
  // anew to start without one.
  user.pin = null
  page = await open()
  await enterAmount('25')
  await page.getByText('You have no payment PIN yet').waitFor()
  await passCheck(page, await app.client().signIn(lin), lin.email)
  await page.getByText('Set payment PIN').waitFor()
  await pressKeys(page, '324159')
  await tap(page.getByRole('button', { name: 'Confirm' }))
  await page.waitForURL(/withdrawQxUser/)
  // The confirmation is back without payee or amount being typed again, so the transfer has
  // outlived the way through the PIN pages.
  await page.getByText('They receive').waitFor()
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  await enterPin('324159')
  await page.getByRole('heading', { name: 'Transfer complete' }).waitFor()
})

test('a saved address that is replaced leaves no memo to the new one', async () => {
  page = await app.open({ as: lin, at: '/pagesA/project/otc/sell?fromCurrency=BTC' })
  await tap(page.getByLabel('They receive'))
  await tap(page.getByRole('radio', { name: 'XRP' }))
  await tap(page.locator('.row', { hasText: 'Savings at the exchange' }).getByRole('button').last())
  await tap(page.getByRole('button', { name: /Edit|Change/ }).first())
  const memo = page.getByLabel('Memo or tag')
  // The memo of the saved address must be there first. Otherwise the empty field at the end would
  // prove nothing.
  await expect.poll(() => memo.inputValue()).toBe('104822719')
  await page.getByLabel('Address', { exact: true }).fill('rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh')
  await expect.poll(() => memo.inputValue()).toBe('')
})
