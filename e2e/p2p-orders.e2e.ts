/*
 * Plays whole USDT trades in a browser and compares what the pages show with the balances that the
 * sandbox holds. `take`, `declarePaid` and `release` are the stages of an order, and the tests
 * string them together: a buyer takes and declares, a seller takes and releases. Waiting times are
 * crossed by moving the platform's clock through `move`, never by sleeping. The tests share one
 * `app`, so balances are compared as differences from a value read at the start, and tests that
 * depend on a clean slate send `reset` first.
 */
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { friend, lin, passCheck, pressKeys, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const minute = 60_000
/**
 * The length is in milliseconds: `move(13 * minute)` sends 780,000.
 */
const move = (length: number) => app.client().steer('clock', { move: length })
const usdt = (email: string) => app.balance(email).toNumber()

/** Places an order with a merchant, for 700 yuan. */
async function take(page: Page, side: 'Buy' | 'Sell', merchant: string): Promise<void> {
  // The side comes first, since the button on the offer carries the same word and is looked up by
  // it exactly. A merchant may have several offers; the first one is used.
  await tap(page.getByRole('radio', { name: `${side} crypto` }))
  const offer = page.getByRole('article').filter({ hasText: merchant })
  await tap(offer.first().getByRole('button', { name: side, exact: true }))
  await tap(page.getByRole('radio', { name: 'Bank card payment' }))
  // Without `exact` the label would also match longer ones that contain the word.
  await page.getByLabel('Amount', { exact: true }).fill('700')
  await tap(page.getByRole('button', { name: `${side} USDT with no fee` }))
  await page.getByLabel('Contact details').fill(' @lin_trades ')
  // The second tap must not place a second order; the first test counts the requests to prove it.
  await tapTwice(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
}

const market = () => app.open({ as: lin, at: '/pagesA/project/buy/index?type=c2c' })

/**
 * Works only after the payment details have been asked for, or at least once the button 'I have
 * paid' is on the page. It first tries without the tick, then with it.
 */
async function declarePaid(page: Page): Promise<void> {
  await tap(page.getByRole('button', { name: 'I have paid', exact: true }))
  await tap(page.getByRole('button', { name: 'Tell the seller' }))
  // This message proves that the first tap was turned down. Without the wait, the tick could be
  // set before the refusal was ever seen.
  await page.getByText('Tick first that you have paid').waitFor()
  await tap(page.getByRole('checkbox'))
  await tapTwice(page.getByRole('button', { name: 'Tell the seller' }))
}

/** Says twice that the money has come, and then who says so. */
async function release(page: Page, pin: string): Promise<void> {
  // Starts from the order's page, not from the open question, so a test that has stepped back with
  // 'Check again' can call it directly.
  await tap(page.getByRole('button', { name: 'I have received the money' }))
  await tap(page.getByRole('button', { name: 'Release coins' }))
  // The PIN is typed only once the sentence with the sum is there, for example "To send 96.55 USDT
  // to …". Keys pressed earlier might reach no field.
  await page.getByText(/^To send [\d.]+ USDT to /).waitFor()
  await pressKeys(page, pin)
  await tapTwice(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
}

// Nothing in this test plays the seller: after the buyer's declaration the sandbox itself brings
// the order from waiting to completed.
test('coins that were paid for arrive in the wallet, from one order', async () => {
  const before = usdt(lin.email)
  const page = await market()
  let orders = 0
  // The listener has to be in place before `take`, or the request would be missed. `Number(true)`
  // is 1, so each matching address adds one and others add nothing.
  page.on('request', request => (orders += Number(request.url().endsWith('/order/create'))))
  await take(page, 'Buy', 'North Harbour')
  await tap(page.getByRole('button', { name: 'Get payment details' }))
  await declarePaid(page)
  await page.getByRole('heading', { name: 'Waiting for the seller' }).waitFor()
  await page.getByRole('heading', { name: 'Trade completed' }).waitFor()
  // The text "96.55 USDT" is split at the blank, and its first part is the number of coins that
  // the page promises.
  const [coins = ''] = (
    await page
      .getByText(/^[\d.]+ USDT$/)
      .first()
      .innerText()
  ).split(' ')
  // Subtracting floating-point balances can leave a tiny remainder, so six decimals are compared:
  // a difference under 0.0000005 passes.
  expect(usdt(lin.email) - before).toBeCloseTo(Number(coins), 6)
  expect(orders).toBe(1)
  await tap(page.getByRole('button', { name: 'Back', exact: true }))
  await page.getByRole('radio', { name: 'Buy crypto' }).waitFor()
})

test('an order that was taken and has no number in the answer is found among the orders', async () => {
  const page = await market()
  // `route.fetch()` lets the real request through, so the order exists on the platform. Only the
  // answer is changed on its way back, with `result` set to null, and the page has to find the
  // order without its number.
  await page.route('**/order/create', async route => {
    const answer = (await (await route.fetch()).json()) as object
    await route.fulfill({ json: { ...answer, result: null } })
  })
  await take(page, 'Sell', 'Slow River')
  await tap(page.getByRole('button', { name: /Sale/ }))
  await page.getByRole('heading', { name: 'Waiting for the buyer to pay' }).waitFor()
})

test('a seller whose buyer pays late gives the coins away only with the PIN, after saying twice that the money has come', async () => {
  const before = usdt(lin.email)
  const page = await market()
  await take(page, 'Sell', 'Slow River')
  await page.getByRole('heading', { name: 'Waiting for the buyer to pay' }).waitFor()
  // The coins leave the seller's balance as soon as the order is placed. At a price of 7.25 yuan,
  // 700 yuan are about 96.55 USDT; the bound of 90 leaves room for prices up to about 7.77.
  const held = before - usdt(lin.email)
  expect(held).toBeGreaterThan(90)
  // Thirteen minutes are enough for the button about the received money to appear, and short of
  // the 21 after which another test sees an unpaid order end.
  await move(13 * minute)
  await tap(page.getByRole('button', { name: 'I have received the money' }))
  // Steps back from the question once, to show that this gives nothing away; `release` then begins
  // anew.
  await tap(page.getByRole('button', { name: 'Check again' }))
  await release(page, lin.pin)
  await page.getByRole('heading', { name: 'Trade completed' }).waitFor()
  // The release must not take coins a second time: the balance is still lower by just what was
  // held at the start.
  expect(before - usdt(lin.email)).toBeCloseTo(held, 6)
})

test('a seller without a PIN sets one, and finds the order as it was, also after a reload in between', async () => {
  // The PIN is removed in the sandbox's own data, behind the app's back, before the page is
  // opened.
  app.sandbox.world.people.byEmail(lin.email)!.pin = null
  const client = await app.client().signIn(lin)
  const page = await market()
  await take(page, 'Sell', 'Slow River')
  await page.getByRole('heading', { name: 'Waiting for the buyer to pay' }).waitFor()
  await move(13 * minute)
  await tap(page.getByRole('button', { name: 'I have received the money' }))
  // `release` can't be used here: without a PIN this button leads to the notice below instead of
  // the keys.
  await tap(page.getByRole('button', { name: 'Release coins' }))
  await page.getByText('You have no payment PIN yet').waitFor()
  await page.reload()
  await tap(page.getByRole('button', { name: 'Start again' }))
  await tap(page.getByRole('button', { name: 'I have received the money' }))
  await tap(page.getByRole('button', { name: 'Release coins' }))
  await passCheck(page, client, lin.email)
  await page.getByText('Set payment PIN').waitFor()
  // The second reload comes after the identity check. The form for the PIN has to be there again,
  // without another check.
  await page.reload()
  await page.getByText('Set payment PIN').waitFor()
  // Sets the very PIN that was removed, so `release` and later tests can go on using `lin.pin`.
  await pressKeys(page, lin.pin)
  await tap(page.getByRole('button', { name: 'Confirm' }))
  await release(page, lin.pin)
  await page.getByRole('heading', { name: 'Trade completed' }).waitFor()
})

test('an order ends when its buyer cancels it, and by the time only once the platform says so', async () => {
  const page = await market()
  await take(page, 'Buy', 'Quiet Corner')
  await tap(page.getByRole('button', { name: 'Cancel order' }))
  await tap(page.getByRole('button', { name: 'I have paid ¥700.00' }))
  // `count()` doesn't wait, so this looks at the page as it is right after the tap.
  expect(await page.getByText('Are you sure').count(), 'who has paid is led no further').toBe(0)
  await tap(page.getByRole('button', { name: 'Cancel order' }))
  await tap(page.getByRole('button', { name: "I haven't paid" }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
  await tap(page.getByRole('radio', { name: 'The price is not right' }))
  await tapTwice(page.getByRole('button', { name: 'Cancel the order' }))
  await page.getByText('You have cancelled the order.').waitFor()
  await page.getByText('Reason: The price is not right').waitFor()

  await tap(page.getByRole('button', { name: 'Back', exact: true }))
  // Read after the first order is cancelled and before the second holds any coins, so the last
  // line can demand exactly the same balance.
  const before = usdt(lin.email)
  await take(page, 'Sell', 'Quiet Corner')
  await page.getByRole('heading', { name: 'Waiting for the buyer to pay' }).waitFor()
  // Only the clock moves; the buyer does nothing. The page has to learn the end from the platform,
  // and the held coins come back whole.
  await move(21 * minute)
  await page.getByText("It wasn't paid in time.").waitFor()
  expect(usdt(lin.email)).toBe(before)
})

// Runs once for each manner in which the sandbox can phrase its answers; the steps and the
// expected balances stay the same.
test.each(['usual', 'texts', 'numbers', 'least'])(
  'two users trade with each other, told in the manner %s',
  async name => {
    await app.client().steer('reset')
    await app.client().steer('manner', { name })
    // Registered right after the change, so the usual manner returns even when a later step fails.
    // Otherwise the tests that follow would inherit this one.
    onTestFinished(() => app.client().steer('manner', { name: 'usual' }))
    // Both are read after the reset and before the order. The merchant's offer has already set its
    // coins aside by then, which is why her balance must not move at all.
    const [before, theirs] = [usdt(lin.email), usdt(friend.email)]
    const [page, merchant] = await Promise.all([market(), app.open({ as: friend, at: '/pagesA/project/C2C/order' })])
    await take(page, 'Buy', 'Mara’s Coins')
    await page.getByRole('heading', { name: 'Your order is placed' }).waitFor()
    await tap(merchant.getByRole('button', { name: /Sale/ }))
    await merchant.getByText('@lin_trades').waitFor()
    // Before the buyer has declared the payment, the seller must not be offered the release.
    expect(await merchant.getByRole('button', { name: 'I have received the money' }).count()).toBe(0)
    await tap(page.getByRole('button', { name: 'Get payment details' }))
    await declarePaid(page)
    await tap(merchant.getByRole('button', { name: 'I have received the money' }))
    // Who trades with several people must not give one of them the coins of another.
    await merchant.getByRole('heading', { name: 'Have you received ¥700.00 from Lin?' }).waitFor()
    // The merchant, too, steps back once before she really releases.
    await tap(merchant.getByRole('button', { name: 'Check again' }))
    await release(merchant, friend.pin)
    await merchant.getByRole('heading', { name: 'Trade completed' }).waitFor()
    await page.getByRole('heading', { name: 'Trade completed' }).waitFor()
    expect(usdt(lin.email) - before).toBeGreaterThan(90)
    expect(usdt(friend.email), 'her offer had set the coins aside').toBe(theirs)
  },
)

test('an offer that names no way of payment, at twice the market’s price, is bought after a warning', async () => {
  const page = await market()
  await page.route('**/shopOrder/list', async route => {
    const answer = await (await route.fetch()).json()
    // Every offer in the list is changed, so it doesn't matter which one of the merchant's comes
    // first.
    for (const offer of answer.result.data) Object.assign(offer, { payTypeList: null, price: 14.5 })
    await route.fulfill({ json: answer })
  })
  // `market()` had loaded the list before the route was set; only the reload sends it through the
  // change.
  await page.reload()
  const offer = page.getByRole('article').filter({ hasText: 'Quiet Corner' })
  await tap(offer.first().getByRole('button', { name: 'Buy', exact: true }))
  await page.getByLabel('Amount', { exact: true }).fill('700')
  await tap(page.getByRole('button', { name: 'Buy USDT with no fee' }))
  const sheet = page.getByRole('dialog')
  // The pattern takes 100 to 109 percent. Against a market price of 7, for example, 14.5 is about
  // 107 percent above.
  await sheet.getByText(/you buy USDT 10\d% above the market/).waitFor()
  await tap(sheet.getByRole('button', { name: 'Confirm' }))
  await page.getByRole('heading', { name: 'Your order is placed' }).waitFor()
})

test('an order whose answers are lost is placed once, and shown as the platform knows it', async () => {
  await app.client().steer('reset')
  const page = await market()
  // The fault is set after the page is open and hits the answer alone: the order is placed, as the
  // records show further down.
  await app.client().steer('fault', { path: 'create', answer: 'drop' })
  await take(page, 'Buy', 'Quiet Corner')
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'See my records' }))
  // The 1 in the tab proves that the double tap and the lost answer left a single order. It relies
  // on the reset at the start.
  await page.getByRole('tab', { name: 'Unfinished (1)' }).waitFor()
  await tap(page.getByRole('button', { name: /left to pay/ }))
  // This time the answer to the declaration is lost, yet the page must reach the state that the
  // platform has recorded.
  await app.client().steer('fault', { path: 'alreadyPaid', answer: 'drop' })
  await declarePaid(page)
  await page.getByRole('heading', { name: 'Waiting for the seller' }).waitFor()
})

test('a link opens an order as the platform knows it, or none', async () => {
  // The link carries a complete order with a payee of its own. None of it may be shown, since the
  // platform knows no such order for this user.
  const forged = encodeURIComponent(JSON.stringify({ orderNo: 'P1', status: 0, sellerReceiveCode: 'a stranger' }))
  const page = await app.open({ as: lin, at: `/pagesA/project/C2C/progress/order?item=${forged}` })
  await page.getByText('There is no such order').waitFor()
  const offer = encodeURIComponent(JSON.stringify({ orderNo: 'A1', price: 1 }))
  const other = await app.open({ as: lin, at: `/pagesA/project/C2C/buy?item=${offer}` })
  await other.getByText('No offer chosen').waitFor()
})

test('a buyer whose seller keeps silent appeals, and reads on the order that it is looked into', async () => {
  const page = await market()
  await take(page, 'Buy', 'Quiet Corner')
  await tap(page.getByRole('button', { name: 'Get payment details' }))
  await declarePaid(page)
  await page.getByRole('heading', { name: 'Waiting for the seller' }).waitFor()
  // Moves past the time that the seller is given before the buyer's 'Appeal' is used.
  await move(6 * minute)
  await tap(page.getByRole('button', { name: 'Appeal' }))
  await tap(page.getByRole('checkbox'))
  // The page beneath has an 'Appeal' button as well, so the search is kept to the dialog.
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Appeal' }))
  await tap(page.getByRole('button', { name: 'Submit' }))
  await page.getByRole('heading', { name: /^Appeal/ }).waitFor()
  await tap(page.getByRole('button', { name: 'Confirm' }))
  await page.getByRole('heading', { name: 'In appeal' }).waitFor()
})
