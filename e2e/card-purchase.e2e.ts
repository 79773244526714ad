/*
 * Follows a card purchase of BTC through a provider's checkout in an iframe, and what the app says
 * when it is paid, left or given back. `goToCheckout` brings a page to the iframe and returns the
 * amount offered, which the first test later holds against the balance. A pending purchase leaves
 * an entry in localStorage, and two tests check that it goes away once the purchase is over for
 * the user. The last two tests cover a newcomer's first view and a price alert.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, newcomer, tap, useApp } from './harness.ts'

const app = useApp()

/** From the list of coins to the provider's checkout; tells how much of the coin was offered. */
async function goToCheckout(page: Page): Promise<string> {
  await tap(page.getByRole('button', { name: 'BTC' }))
  // The pattern takes the whole text and expects an amount below one coin, beginning with "0.".
  const offer = page.getByText(/^0\.\d+ BTC$/)
  const amount = ((await offer.textContent()) ?? '').trim()
  const slide = page.getByRole('button', { name: 'Continue' })
  await slide.press('Enter')
  await tap(page.getByRole('button', { name: 'Open in new tab' }))
  // The checkout shows the number without the coin, so "0.001 BTC" would be looked for as "0.001".
  // Finding it shows that the provider was asked for the amount the app had offered.
  await page.frameLocator('iframe').getByText(amount.replace(' BTC', '')).waitFor()
  return amount
}
const back = async (page: Page) => {
  await tap(page.getByRole('button', { name: 'Back' }))
}

test.each(['usual', 'texts', 'numbers', 'least'])(
  'coins bought with a card are said to be there when they are, and once, in the manner "%s"',
  async name => {
    await app.client().steer('manner', { name })
    const page = await app.open({ as: lin, at: '/pagesA/project/buy/index' })
    const before = app.balance(lin.email, 'BTC')
    const amount = await goToCheckout(page)
    await tap(page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }))
    await page.frameLocator('iframe').getByText('Paid.').waitFor()
    // Also who closes the app there is told.
    await page.reload()
    await page.getByRole('heading', { name: 'Payment received' }).waitFor()
    // Being paid is not yet having the coins: at this point the balance must be untouched, and the
    // screen says only that the payment was received.
    expect(app.balance(lin.email, 'BTC').eq(before)).toBe(true)

    // The clock goes on 40,000 in four steps, so the app and the sandbox pass through the stages
    // between payment and delivery.
    for (let step = 0; step < 4; step++) await app.client().steer('clock', { move: 10_000 })
    await page.getByRole('heading', { name: 'Transaction complete' }).waitFor()
    await page.locator('.main').getByText(amount).waitFor()
    // The whole gain must equal the one offer; coins credited a second time would double it.
    expect(`${app.balance(lin.email, 'BTC').minus(before).toFixed()} BTC`).toBe(amount)
  },
)

test('who leaves the checkout reads that nothing was bought, and can go back to it or give it up', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/buy/index' })
  await goToCheckout(page)
  await tap(page.frameLocator('iframe').getByRole('button', { name: 'Leave without paying' }))
  await back(page)
  await page.getByText('Transaction not completed').waitFor()
  await tap(page.getByRole('button', { name: 'Return to Banxa to continue' }))
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }).waitFor()
  await back(page)
  await tap(page.getByRole('button', { name: 'Abandon buying crypto' }))
  // Going back kept the purchase open, as the return to the checkout showed; giving it up must
  // remove the entry.
  expect(await page.evaluate(() => localStorage.getItem('banxaUrl'))).toBeNull()
})

test('a payment that is given back ends what was said to be on its way, until its buyer has read that', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/buy/index' })
  await goToCheckout(page)
  await tap(page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }))
  await page.frameLocator('iframe').getByText('Paid.').waitFor()
  await back(page)
  await page.getByRole('heading', { name: 'Payment received' }).waitFor()
  // The order's id is taken from the app's own entry. With no entry the fallback gives an
  // undefined id instead of an error in `JSON.parse`.
  const { orderId: order } = await page.evaluate(() => JSON.parse(localStorage.getItem('banxaUrl') ?? '{}'))
  await app.client().steer('card-checkout', { order, isReturned: true })
  const news = page.getByRole('heading', { name: 'Your card order has stopped' })
  await news.waitFor()
  // The news has to outlast a reload, because the buyer hasn't acted on it yet. Returning home
  // counts as having read it, and only then may the entry go.
  await page.reload()
  await news.waitFor()
  await tap(page.getByRole('button', { name: 'Return to home' }))
  expect(await page.evaluate(() => localStorage.getItem('banxaUrl'))).toBeNull()
})

test('a newcomer reads what the provider takes and which verifications come first before anything is ordered', async () => {
  // The rows of the first test set other manners, so this one is set explicitly.
  await app.client().steer('manner', { name: 'usual' })
  const page = await app.open({ as: newcomer, at: '/pagesA/project/buy/index' })
  await tap(page.getByRole('button', { name: 'BTC' }))
  await page.getByText('two verifications').waitFor()
  await page.getByText(/^Includes C\$\d\.\d\d in fees$/).waitFor()
})

test('an alert tells when the price is there', async () => {
  const page = await app.open({ as: lin, at: '/pages/project/currencyExchange/alert-create?symbol=ETH' })
  await tap(page.getByRole('button', { name: '+5%' }))
  await page.getByText("We'll tell you when ETH").waitFor()
  // The alert is set 5% above the price, and a jump of 8 carries ETH past it.
  await app.client().steer('price', { symbol: 'ETH', jump: 8 })
  await page.getByText(/^ETH has passed \$/).waitFor()
})
