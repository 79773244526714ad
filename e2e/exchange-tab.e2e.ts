/*
 * Follows orders on the exchange tab from the chart or the list until they rest, fill or go, while
 * the tests steer prices and the clock of the sandbox. Results are read from the page and, for the
 * first order, also from the sandbox's ledger. The sandbox is started once for the file, so orders
 * and balances carry over from one test to the next.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, hurry, lin, pressKeys, tap, useApp } from './harness.ts'

const app = useApp()

const steer = (price: number) => app.client().steer('price', { symbol: 'ETH', price })
const order = (page: Page, name: string) => page.locator('.order', { hasText: name })
const holding = (page: Page) => page.locator('.holding strong').textContent()

/** Opens the exchange tab at ETH, whose price then stands still. */
async function openTab(): Promise<Page> {
  await app.client().steer('freeze-prices')
  const page = await app.open({ as: lin, at: '/pages/project/index/index?tab=currencyExchange&symbol=ETH' })
  await order(page, 'Buy ETH').first().waitFor()
  return page
}

test('an order from the chart rests while it is paused, and fills once the price is there', async () => {
  const page = await openTab()
  // Some price of the last day, which the market then leaves far behind.
  await tap(page.getByLabel('Price over time'), { position: { x: 60, y: 80 } })
  // Kept as the text on screen, because the dialog and the row of the order are searched for the
  // same wording later.
  const target = (await page.locator('.offer strong').textContent()) ?? ''
  await steer(90_000)
  await tap(page.locator('.offer').getByRole('button', { name: 'Buy' }))
  await pressKeys(page, '75')
  await tap(page.getByRole('button', { name: 'Buy for $75.00' }))
  const dialog = page.getByRole('dialog')
  await dialog.getByText(target).waitFor()
  await tap(dialog.getByRole('button', { name: 'Confirm' }))
  await tap(page.getByRole('button', { name: 'View order' }))

  const placed = order(page, `$75.00 · Once · at ${target}`)
  // Has to be set up before the pause: it clicks "Resume order" as soon as a button of that name
  // appears. The order must still read "Paused" afterwards, so a click that follows the tap this
  // closely may not count.
  await hurry(page, 'Resume order')
  await tap(placed.getByRole('button', { name: 'Pause order' }))
  // Shows that the hurried click did happen; without this wait, "Paused" could be seen before it.
  await page.locator('[data-hurried]').waitFor()
  await placed.getByText('Paused').waitFor()
  const before = await holding(page)
  const coins = app.balance(lin.email, 'ETH')
  // Brings the price to where the order would fill, and moves the clock on. The balance must stay
  // the same, as the order is still paused.
  await steer(1500)
  await app.client().steer('clock', { move: 5000 })
  expect(app.balance(lin.email, 'ETH').eq(coins)).toBe(true)
  await tap(placed.getByRole('button', { name: 'Resume order' }))
  await placed.waitFor({ state: 'detached' })
  // $75 at the steered price of 1500 buys 75 / 1500 = 0.05 ETH, so the order fills at the current
  // price and not at its target.
  expect(app.balance(lin.email, 'ETH').minus(coins).toNumber()).toBe(0.05)
  // Polled, as the page may learn of the new balance later than the ledger has it.
  await expect.poll(() => holding(page)).not.toBe(before)
})

test('a price from the chart is in dollars, and none for who pays with something else', async () => {
  const { ledger, people } = app.sandbox.world
  const purse = { uid: people.byEmail(friend.email)!.uid, account: 'FUNDS', coin: 'USDT' } as const
  // Moves all of the friend's USDT to the shop, so that the page offers BTC to pay with. A target
  // in dollars would not fit that, and the field has to stay empty.
  ledger.move(purse, { uid: 'shop', account: 'FUNDS' }, app.balance(friend.email), { kind: 'purchase' })
  const page = await app.open({ as: friend, at: '/pages/project/index/index?tab=currencyExchange&symbol=ETH' })
  await tap(page.getByLabel('Price over time'), { position: { x: 60, y: 80 } })
  await tap(page.locator('.offer').getByRole('button', { name: 'Buy' }))
  await page.getByText(/^Available [\d.]+ BTC$/).waitFor()
  expect(await page.getByLabel('Target price').inputValue()).toBe('')
})

test('a cancelled order is gone, and one whose answer was lost is shown as it stands', async () => {
  const page = await openTab()
  const monthly = order(page, 'Buy ETH')
  // The answer to the pause gets lost, yet the order has to come to read "Paused".
  await app.client().steer('fault', { path: 'disable', answer: 'drop' })
  await tap(monthly.getByRole('button', { name: 'Pause order' }))
  await page.getByText('No answer came').waitFor()
  await monthly.getByText('Paused').waitFor()
  await tap(monthly.getByRole('button', { name: 'Cancel order' }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Cancel order' }))
  await monthly.waitFor({ state: 'detached' })
  await page.reload()
  // Another order on screen shows that the list has loaded; counting before that would give zero
  // in any case.
  await order(page, 'Buy SOL').waitFor()
  expect(await monthly.count()).toBe(0)
})

test('a long list of orders follows too, and so does the balance beside it', async () => {
  const client = await app.client().signIn(lin)
  const order = { coinPair: 'ETHUSD', baseCoin: 'ETH', targetCoin: 'USD', isReverse: 0, side: 'buy' } as const
  const place = (amount: number, triggerPrice: string) =>
    client.call('addSubscription', { ...order, amount: String(amount), triggerPrice, rept: 'no', frequency: 'no' })
  // Starts above both targets, 2000 and 100, so that the orders rest when they are placed.
  await steer(3000)
  await place(33, '2000')
  // Eleven orders of $20 to $30 join the one of $33, which makes the list long enough to need
  // scrolling. None of them has the amount that is searched for below.
  for (let count = 0; count < 11; count++) await place(20 + count, '100')
  const page = await openTab()
  const last = page.locator('.order', { hasText: '$33.00' })
  // Brings the last order shown into view again and again, until the one of $33 is among them.
  await expect
    .poll(() =>
      page
        .locator('.order')
        .last()
        .scrollIntoViewIfNeeded()
        .then(() => last.count()),
    )
    .toBe(1)
  const before = await holding(page)
  // Falls below 2000 but not below 100, so of the orders placed here only the one of $33 can fill.
  await steer(1500)
  await last.waitFor({ state: 'detached' })
  await expect.poll(() => holding(page)).not.toBe(before)
})
