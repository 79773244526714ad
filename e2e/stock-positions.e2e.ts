/*
 * Sells holdings and cancels or changes orders from the panels of the stock tab, with attention to
 * slow, lost and outdated answers. The sandbox is reset before each test, so fixed holdings and
 * pending orders can be counted on, and only the US market is opened. openPanel leads to the right
 * tab, faults delay or drop single answers, and the truth is then read from the sandbox's orders
 * and ledger.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test, vi } from 'vitest'
import { shareOf } from '../sandbox/markets/shares.ts'
import { deskOf, filledShares, isOpen, sharesAt } from '../sandbox/stocks/state.ts'
import { lin, nextAnswer, settle, tap, tapTwice, useApp, type Visit } from './harness.ts'

const app = useApp()
const steer = (name: string, record = {}) => app.client().steer(name, record)
const user = () => app.sandbox.world.people.byEmail(lin.email)!
const openOrders = () => deskOf(user()).orders.filter(isOpen)
const held = (code: string) => Number(app.sandbox.world.ledger.balance(sharesAt(user(), shareOf(code)!)))

async function openPanel(tab: 'Open orders' | 'Positions', prepare?: Visit['prepare']): Promise<Page> {
  const page = await app.open({ as: lin, at: '/pages/project/index/index?switchTabbarTab=us', prepare })
  // A name given as a string matches a part of it in either case, so "Positions" also finds
  // "Positions (2)".
  await tap(page.getByRole('tab', { name: tab }))
  return page
}
const card = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name })

beforeEach(async () => {
  await steer('reset')
  await steer('open-market', { market: 'US' })
})

test('selling everything takes back the order that was pending, and says what was sold and what waits', async () => {
  // The order is kept as the sandbox's own object, so its status can be read again after the sale
  // without looking it up.
  const pending = openOrders().find(({ share, side }) => share.code === 'AAPL' && side === 'SELL')!
  const cash = app.balance(lin.email, 'USD')
  const waiting = ['01810', '00005'].map(held)
  const page = await openPanel('Positions')
  await tap(page.getByRole('button', { name: 'Sell all' }))
  const sheet = page.getByRole('dialog')
  await sheet.getByText('Companies: 5').waitFor()
  await sheet.getByText('cancelled first: 1').waitFor()
  await tapTwice(sheet.getByRole('button', { name: 'Cancel orders and sell' }))
  await sheet.getByText('3 positions were sold. Another 2').waitFor()

  // Status 2 is a cancelled order: it had to go first so that its AAPL shares could be sold too.
  expect(pending.status).toBe(2)
  // Three US holdings are down to zero, while the two from Hong Kong keep their shares because
  // their orders wait. Together they are the 5 companies that the sheet announced.
  expect(['AAPL', 'NVDA', 'KO', '01810', '00005'].map(held)).toEqual([0, 0, 0, ...waiting])
  expect(Number(app.balance(lin.email, 'USD').minus(cash))).toBeGreaterThan(3000)
  await tap(sheet.getByRole('button', { name: 'View details' }))
  await card(page, 'Xiaomi').getByText(`0 / ${waiting[0]}`).waitFor()
  await page.getByRole('tab', { name: 'Positions (2)' }).waitFor()
})

test.each([
  ['Sell all', (page: Page) => page.getByRole('button', { name: 'Sell all' })],
  ['Sell', (page: Page) => card(page, 'NVIDIA').getByRole('button', { name: 'Sell' })],
])('after "%s" an impatient tap sells nothing before the sheet has told what is sold', async (_, opener) => {
  const page = await openPanel('Positions')
  // The sheet opens at once but learns what it would sell 1.5 seconds later, and that gap is what
  // is tested.
  await steer('fault', { path: 'order/closeInfo', delay: 1500 })
  await tap(opener(page))
  const first = await page.waitForFunction(() => {
    const button = document.querySelector<HTMLButtonElement>('[role=dialog] [data-main-action]')
    // The array makes the result truthy even when aria-disabled is missing. A bare null would keep
    // the wait going until the button was marked, and hide the moment in which it could be tapped.
    return button && !button.disabled && [button.ariaDisabled]
  })
  expect(await first.jsonValue()).toEqual(['true'])
})

test('a part of a holding is sold once, however often it is tapped and however slow the answer is', async () => {
  const page = await openPanel('Positions')
  await tap(card(page, 'NVIDIA').getByRole('button', { name: 'Sell' }))
  await page.getByLabel('How many').fill('5')
  // The first sale is still unanswered when the second tap arrives.
  await steer('fault', { path: 'order/create', delay: 1500 })
  await tapTwice(page.getByRole('button', { name: 'Sell now' }))
  await page.getByText('Shares sold').waitFor()
  await tap(page.getByRole('button', { name: 'Confirm' }))
  await card(page, 'NVIDIA').getByText('Position 8').waitFor()
  const sales = deskOf(user()).orders.filter(({ share, side }) => share.code === 'NVDA' && side === 'SELL')
  // The new sale of 5 stands before one of 4 that the reset brings along. With 13 shares held, 5
  // sold once leave the 8 shown above.
  expect(sales.map(order => Number(filledShares(order)))).toEqual([5, 4])
})

test('a slow sale is told as it was, though the platform knows nothing more of the shares meanwhile', async () => {
  const page = await openPanel('Positions')
  await tap(card(page, 'NVIDIA').getByRole('button', { name: 'Sell' }))
  const sell = page.getByRole('button', { name: 'Sell now' })
  // The sheet has to receive its good answer first; the faults set next would otherwise spoil its
  // opening and not the time of the sale.
  await vi.waitUntil(async () => (await sell.getAttribute('aria-disabled')) !== 'true', { timeout: 10_000 })
  await steer('fault', { path: 'order/create', delay: 4000 })
  // While the sale is on its way for 4 seconds, up to nine questions about the holding are
  // refused.
  await steer('fault', { path: 'order/closeInfo', code: 404, msg: 'You do not hold these shares', count: 9 })
  await tap(sell)
  // The refusal has to have reached the page and been drawn, or its absence would prove nothing.
  await nextAnswer(page, 'order/closeInfo')
  await settle(page)
  expect(await page.getByText('You do not hold these shares').count()).toBe(0)
  await page.getByText('Your order to sell is placed').waitFor()
})

test('what a sale would bring follows the price and the hours of the market while the user thinks', async () => {
  await steer('freeze-prices')
  await steer('price', { symbol: 'NVDA', price: 130 })
  const page = await openPanel('Positions')
  await tap(card(page, 'NVIDIA').getByRole('button', { name: 'Sell' }))
  const receives = (amount: string) => page.getByText('You receive').locator('..').getByText(amount).waitFor()
  // 13 shares at 130 make 1,690.00, less 2.04 in fees. At 120 they make 1,560.00, and the same
  // fees leave 1,557.96.
  await receives('1,687.96')
  await steer('price', { symbol: 'NVDA', price: 120 })
  await receives('1,557.96')
  // Seven hours on, regular trading is over, and the open sheet has to change its button without
  // being opened again.
  await steer('clock', { move: 7 * 60 * 60_000 })
  await page.getByRole('button', { name: 'Sell when the market opens' }).waitFor()
})

test('after a long sleep nothing is sold by what the sheet said before', async () => {
  // The clock of the page is replaced before the app starts, so that its time can be moved later.
  const page = await openPanel('Positions', page => page.clock.install())
  await tap(card(page, 'NVIDIA').getByRole('button', { name: 'Sell' }))
  const receives = page.getByText('You receive').locator('..')
  await receives.getByText(/^[\d,.]+ USD/).waitFor()
  // Fresh figures take 5 seconds, longer than the 2 seconds allowed below. The dashes can
  // therefore come only from the page noticing that its old figures are out of date.
  await steer('fault', { path: 'order/closeInfo', delay: 5000, count: 9 })
  // Timers rest meanwhile, and only the clock goes on.
  await page.clock.setSystemTime(app.sandbox.world.clock.now() + 3_600_000)
  await receives.getByText('-- USD').waitFor({ timeout: 2000 })
  expect(await page.getByRole('button', { name: 'Sell now' }).isDisabled()).toBe(true)
})

test('a sale without an answer is not called done or failed, and the list tells the truth', async () => {
  const page = await openPanel('Positions')
  await steer('fault', { path: 'order/create', answer: 'drop' })
  await tap(card(page, 'NVIDIA').getByRole('button', { name: 'Sell' }))
  // No quantity is typed, and the sheet then sells the whole holding, which is why 0 shares are
  // expected at the end.
  await tap(page.getByRole('button', { name: 'Sell now' }))
  await page.getByText("We don't know yet").waitFor()
  await tap(page.getByRole('button', { name: 'Got it' }))
  // The card goes although no answer came, so the list was read anew from the platform.
  await card(page, 'NVIDIA').waitFor({ state: 'detached' })
  expect(held('NVDA')).toBe(0)
})

test('all orders are cancelled, also those that were never scrolled into view, but never more than twenty', async () => {
  const client = await app.client().signIn(lin)
  const order = { market: 'US', symbol: 'KO', orderType: 'LMT', actionType: 'BUY', orderingMethod: 'byQuantity' }
  // 19 orders with different limits join the 2 that the reset leaves open, which makes 21, one
  // above the limit.
  for (let price = 1; price <= 19; price++) {
    await client.call('stockOrderCreate', { ...order, quantity: 1, limitPrice: String(price), timeInForce: 'GTC' })
  }
  const page = await openPanel('Open orders')
  const cancelAll = async () => {
    await tap(page.getByRole('button', { name: 'Cancel all' }))
    await tap(page.getByRole('button', { name: 'Cancel all orders' }))
  }
  await page.getByRole('tab', { name: 'Open Orders (21)' }).waitFor()
  await cancelAll()
  await page.getByText('At most 20 orders').waitFor()
  // Still 21: too many orders are refused as a whole, not cancelled up to the twentieth.
  // Cancelling one by hand then brings the number to the limit exactly.
  expect(openOrders()).toHaveLength(21)
  await tap(page.getByRole('button', { name: 'Got it' }))

  await tap(card(page, 'Geely').getByRole('button', { name: 'Cancel order' }))
  await page.getByRole('tab', { name: 'Open Orders (20)' }).waitFor()
  await cancelAll()
  await page.getByText('All orders are cancelled').waitFor()
  await page.getByText('You have no open orders').waitFor()
  expect(openOrders()).toEqual([])
})

test('where shares are traded in lots, a part of a holding is sold in whole ones', async () => {
  const page = await openPanel('Positions')
  const all = held('01810')
  await tap(card(page, 'Xiaomi').getByRole('button', { name: 'Sell' }))
  // One share less than everything is no whole number of lots, while the full holding would be
  // allowed.
  await page.getByLabel('How many').fill(String(all - 1))
  await page.getByText('or all that you hold at once').waitFor()
  // The button reads differently in an open and a shut market, so either name will do.
  expect(await page.getByRole('button', { name: /^Sell (now|when)/ }).isDisabled()).toBe(true)
})

test('an order waits for its new price, which is sent once, and nothing else waits for the answer', async () => {
  const page = await openPanel('Open orders')
  await steer('fault', { path: 'order/modify', delay: 2000 })
  const order = openOrders().find(({ share }) => share.code === 'AAPL')!
  const before = Number(order.limit)
  await tap(card(page, 'Apple').getByRole('button', { name: 'Change price' }))
  const dialog = page.getByRole('dialog')
  await dialog.getByText('Sell Apple').waitFor()
  await tap(dialog.getByRole('button', { name: 'Raise the price' }))
  await tapTwice(dialog.getByRole('button', { name: 'Confirm' }))
  // The answer takes 2 seconds and the dialog has to be gone within 1.5, so it cannot have waited
  // for it.
  await dialog.waitFor({ state: 'detached', timeout: 1500 })
  await page.getByText('Price changed').waitFor()
  // One tap on the raise button is worth 0.01. The comparison leaves room for binary fractions,
  // since a sum like 0.1 + 0.2 is not exactly 0.3.
  expect(Number(order.limit)).toBeCloseTo(before + 0.01, 5)
  await card(page, 'Apple')
    .getByText((before + 0.01).toFixed(2))
    .waitFor()
})
