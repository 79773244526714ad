/*
 * Trades shares through the order form in a browser and checks the outcome in the sandbox, whose
 * ledger, orders and coupons are read or changed directly. A test first steers market, price or
 * faults, then opens the page, acts on the form and waits until both sides agree. openStocks fills
 * the shared page and sent, so it has to run before the form helpers; the test of the manners
 * opens the page itself and leaves sent alone. The hook before each test asks for no reset of
 * orders or holdings, which is why amounts are compared with values read beforehand.
 */
import Big from 'big.js'
import type { Page } from 'playwright-core'
import { beforeEach, expect, test, vi } from 'vitest'
import { deskOf, filledAmount, type Order, paidFees, sharesAt } from '../sandbox/stocks/state.ts'
import { coupons } from '../sandbox/rewards/coupons.ts'
import { shareOf } from '../sandbox/markets/shares.ts'
import { lin, settle, tap, useApp, tapTwice } from './harness.ts'

const app = useApp()
const steer = (name: string, record = {}) => app.client().steer(name, record)
const user = () => app.sandbox.world.people.byEmail(lin.email)!
/**
 * The newest order stands first, so the tests read the one just placed as orders()[0].
 */
const orders = () => deskOf(user()).orders
const held = (code: string) => Number(app.sandbox.world.ledger.balance(sharesAt(user(), shareOf(code)!)))
/**
 * What an order has really taken from the account: the filled amount and the fees paid, not the
 * sum that was typed.
 */
const spentOn = (order: Order) => filledAmount(order).plus(paidFees(order))

/** The machine may be busy. */
const until = (isSo: () => boolean | Promise<boolean>) => vi.waitUntil(isSo, 20_000)

let page: Page
/**
 * Requests to create an order since openStocks last ran. It counts attempts, so one that is
 * refused or never answered counts too.
 */
let sent = 0

/**
 * Gives back a function that openStocks hands over as prepare. Code and market travel as an
 * argument because the script is serialised into the browser, where variables of this file do not
 * exist.
 */
const chooseStock =
  (code: string, market = 'US') =>
  (page: Page) =>
    page.addInitScript(
      ([code, market]) => {
        // An init script runs in every frame, and only the top window should write the choice.
        if (window !== top) return
        localStorage.setItem('currentStock', JSON.stringify(code))
        localStorage.setItem('currentStockMarket', JSON.stringify(market))
      },
      [code, market],
    )

async function openStocks(code = 'KO', market = 'US'): Promise<void> {
  page = await app.open({
    as: lin,
    at: '/pages/project/index/index?switchTabbarTab=us',
    prepare: chooseStock(code, market),
  })
  // Set to zero together with the new listener, so requests of an earlier page in the same file do
  // not count.
  sent = 0
  page.on('request', request => (sent += Number(request.url().endsWith('/order/create'))))
  if (market === 'HK') return
  // The account that holds most would pay; these orders are paid from the funding account.
  const payer = page.getByRole('button', { name: /^Pay from/ })
  // The filter makes this wait until Savings is the payer. Going on before the funding account is
  // shown could measure the money of the wrong account.
  await tap(payer.filter({ hasText: 'Savings' }))
  await payer.filter({ hasText: 'Funding Account' }).waitFor()
}

const form = () => page.getByRole('region', { name: 'Buy and sell' })
/**
 * Keeps digits and the dot, so "1,234.50 USD" becomes 1234.50. Text without a digit makes Big
 * throw instead of passing as zero.
 */
const available = async () =>
  new Big(((await form().locator('#contractAddMoney .value').textContent()) ?? '').replace(/[^\d.]/g, ''))
const buy = () => form().getByRole('button', { name: 'Buy', exact: true })

// KO at a frozen 62.50 is what the sums below are worked out from, such as 4 shares for 250.00.
// Clearing the faults keeps one that a test left unused from hitting the next test.
beforeEach(async () => {
  await steer('clear-faults')
  await steer('open-market', { market: 'US' })
  await steer('freeze-prices')
  await steer('price', { symbol: 'KO', price: 62.5 })
})

test('shares that are bought, the money for them and every record of it agree', async () => {
  await openStocks()
  const [before, shares] = [await available(), held('KO')]
  // The far end of the slider has to give more than 60 shares before 4 is typed, which shows that
  // a typed quantity replaces the one from the slider.
  await form().getByRole('slider').press('End')
  await until(async () => Number(await form().getByLabel('Quantity').inputValue()) > 60)
  await form().getByLabel('Quantity').fill('4')
  await tapTwice(buy())
  await page.getByText('Order placed').waitFor()
  // The exact sum matters: if both taps had bought, the holding would grow by 8 and this wait
  // would run out.
  await until(() => held('KO') === shares + 4)
  expect(sent).toBe(1)
  const spent = spentOn(orders()[0]!)
  // 4 shares at 62.50 make 250.00, and 2.00 in fees are added.
  expect(spent.toFixed(2)).toBe('252.00')
  await until(async () => before.minus(await available()).eq(spent))
  expect(app.balance(lin.email, 'USD').toFixed(2)).toBe((await available()).toFixed(2))
  await page.goto(`${app.sandbox.url}/#/pagesA/project/assets/order/orderHistory?type=STOCK`)
  await page.getByRole('button', { name: 'Bought shares' }).filter({ hasText: '-252.00' }).first().waitFor()
})

// The amount is a limit, not what is traded. In HK, 3999 / 20.12 is about 198.8 shares and 3000 /
// 20.12 about 149.1, and both come down to 100 shares for 2,012.00. Fees of 28.17 are added when
// buying (2040.17, so -2040.17) and taken off when selling (1983.83). In the US parts of a share
// are traded: 100 / 62.50 is 1.6, and 100.00 less 2.00 leaves 98.00.
test.each([
  ['HK', 'Buy', '3999', '100 shares for 2,012.00, plus 28.17 in fees', '-2040.17'],
  ['HK', 'Sell', '3000', '100 shares for 2,012.00, less 28.17 in fees', '1983.83'],
  ['US', 'Sell', '100', '1.6 shares for 100.00, less 2.00 in fees', '98.00'],
] as const)('in %s to %s for %s trades what the form tells', async (market, side, amount, parts, change) => {
  await steer('open-market', { market })
  await steer('price', { symbol: '01810', price: 20.12 })
  await openStocks(market === 'HK' ? '01810' : 'KO', market)
  const coin = market === 'HK' ? 'HKD' : 'USD'
  const before = app.balance(lin.email, coin)
  await tap(form().getByRole('radio', { name: side }))
  await tap(form().getByRole('button', { name: 'Enter an amount' }))
  await form().getByLabel('Amount', { exact: true }).fill(amount)
  // Waiting for the parts makes sure that the form has worked out the amount before the order is
  // sent.
  await form().getByText(parts).waitFor()
  await tap(form().getByRole('button', { name: side, exact: true }))
  await page.getByText('Order placed').waitFor()
  await until(() => app.balance(lin.email, coin).minus(before).toFixed(2) === change)
})

test('an order in a shut market says that it waits, and is filled at the opening', async () => {
  // Past the hours after the regular trade too.
  await steer('clock', { move: 11 * 60 * 60_000 })
  await openStocks()
  const shares = held('KO')
  await form()
    .getByText(/Regular trading is closed. Your order waits until/)
    .waitFor()
  await form().getByLabel('Quantity').fill('2')
  await tap(buy())
  await page.getByText('Order placed').waitFor()
  await page.getByRole('tab', { name: /^Open orders/, selected: true }).waitFor()
  // Status 0 is an order that still waits, so no shares have come in. After the opening it is 3
  // and the shares are there.
  expect([orders()[0]?.status, held('KO')]).toEqual([0, shares])
  await steer('open-market', { market: 'US' })
  await until(() => held('KO') === shares + 2)
  expect(orders()[0]?.status).toBe(3)
})

test('an order without an answer reads unknown, is not sent again, and its money counts before the next one', async () => {
  await openStocks()
  const before = await available()
  // The sandbox carries the order out although the page gets no answer, so the money below does go
  // down by what the order cost.
  await steer('fault', { path: 'order/create', answer: 'drop' })
  await form().getByLabel('Quantity').fill('1')
  await tap(buy())
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'Got it' }))
  await until(async () => before.minus(await available()).eq(spentOn(orders()[0]!)))
  // One request means that the page did not try again by itself, and the emptied quantity means
  // that a further tap cannot repeat the order by accident.
  expect(sent).toBe(1)
  expect(await form().getByLabel('Quantity').inputValue()).toBe('')
  await until(() => buy().isEnabled())
})

async function takeCoupon(): Promise<void> {
  await tap(form().getByRole('button', { name: /^Coupon/ }))
  const sheet = page.getByRole('dialog')
  await tap(sheet.getByRole('radio', { name: /Welcome/ }))
  await tap(sheet.getByRole('button', { name: 'Confirm' }))
  await form()
    .getByText(/^Your trial funds pay/)
    .waitFor()
}

// Two ways for the page to learn that the coupon is gone. The online event makes it find out
// before anything is sent, hence 0 attempts; the tap on Buy sends one request, which is refused.
test.each([
  ['the line is back', 0, () => page.evaluate(() => dispatchEvent(new Event('online')))],
  ['the platform refuses it', 1, () => tap(buy())],
])('a coupon that is used up elsewhere buys nothing at the full price unasked: %s', async (_, attempts, act) => {
  await openStocks()
  await takeCoupon()
  await form().getByLabel('Amount', { exact: true }).fill('150')
  // This is the sandbox's own object, so setting its status changes the coupon behind the back of
  // the page, which still shows it as chosen.
  const welcome = coupons(user()).find(({ name, status }) => name === 'Welcome' && status === 0)!
  welcome.status = 2
  await act()
  await form().getByText('The coupon you chose can no longer be used').waitFor()
  // Buy stays shut until the user has opened the coupons again and confirmed, so paying the full
  // price is a choice of their own.
  expect(await buy().isDisabled()).toBe(true)

  await tap(form().getByRole('button', { name: /^Coupon/ }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
  await until(() => buy().isEnabled())
  expect(sent).toBe(attempts)
  // The hook before each test does not restore coupons, and the next case looks for a Welcome
  // coupon with status 0.
  welcome.status = 0
})

test('who can pay less than one share reads so, and is led from the button to what is wrong', async () => {
  // At 45,000 a share the money does not reach for one, and the 0.2 typed below is under the
  // smallest order of 1.
  await steer('price', { symbol: 'KO', price: 45_000 })
  await openStocks()
  await form().getByText('0 shares', { exact: true }).waitFor()
  await form().getByLabel('Quantity').fill('0.2')
  // Scrolls the form so far that the message lies above the upper edge of the scroller. isSeen
  // compares the two heights, and has to be false first or the tap would prove nothing.
  await page.locator('.rest').evaluate(scroller => void (scroller.scrollTop = 900))
  const problem = form().getByText('The smallest order for this stock is 1 share')
  const head = (await page.locator('.rest').boundingBox())!.y
  const isSeen = async () => (await problem.boundingBox())!.y > head
  expect(await isSeen()).toBe(false)
  await tap(buy())
  await until(isSeen)
  expect(sent).toBe(0)
})

test('the coupon of an order without an answer pays no other order', async () => {
  await openStocks()
  await takeCoupon()
  await steer('fault', { path: 'order/create', answer: 'drop' })
  await form().getByLabel('Amount', { exact: true }).fill('150')
  await tap(buy())
  await tap(page.getByRole('button', { name: 'Got it' }))
  // The order may have used the coupon, so the form has to let go of it and not offer it to the
  // next order.
  await form()
    .getByText(/^Your trial funds pay/)
    .waitFor({ state: 'detached' })
})

test('a typed price stays, and another stock begins without the price, size and rules of the one before', async () => {
  await openStocks()
  await tap(form().getByRole('button', { name: 'Market', exact: true }))
  await tap(page.getByRole('radio', { name: 'Limit order' }))
  const price = form().getByLabel('Price')
  // The form fills in a price by itself. Typing before that has happened could lose the typed
  // price to the late one.
  await until(async () => Number(await price.inputValue()) > 60)
  await price.fill('')
  // Key by key, so the field also passes through unfinished values such as "61." on the way.
  await price.pressSequentially('61.05')
  await form().getByLabel('Quantity').fill('3')
  await steer('price', { symbol: 'KO', price: 63 })
  // The new price has to be on the page before the typed one is checked, otherwise 61.05 would
  // stand merely because nothing had moved yet.
  await page.locator('.price strong', { hasText: '63.00' }).waitFor()
  await tap(form().getByRole('radio', { name: 'Sell' }))
  expect(await price.inputValue()).toBe('61.05')
  await tap(form().getByRole('radio', { name: 'Buy' }))

  // Until the rules of the next stock are there, nothing can be ordered.
  await steer('fault', { path: 'quoteStockTrade', code: 500, count: 99 })
  await tap(page.locator('#stockMore'))
  await tap(page.getByRole('dialog').getByText('AAPL').first())
  await form().getByText('Waiting for the rules of this stock').waitFor()
  expect([await buy().isDisabled(), await form().getByLabel('Quantity').inputValue()]).toEqual([true, ''])
  await steer('clear-faults')
  // A price over 100 can be neither the typed 61.05 nor KO's 63, so it belongs to the new stock.
  await until(async () => Number(await price.inputValue()) > 100)
  await until(() => buy().isEnabled())
  expect(sent).toBe(0)
})

test('a second tap in the list of stocks buys nothing of what lies beneath it', async () => {
  await openStocks('AAPL')
  await form().getByLabel('Quantity').fill('2')
  await until(() => buy().isEnabled())
  await tap(page.locator('#stockMore'))
  const row = page.getByRole('dialog').getByText('AAPL').first()
  // A trial goes through Playwright's checks, scrolling and standing still among them, without
  // tapping. The boxes measured next therefore hold for the real tap.
  await tap(row, { trial: true })
  const [from, to] = [await buy().boundingBox(), await row.boundingBox()]
  // Brings Buy to the height of the row. With Buy at 700 and the row at 400, the form scrolls by
  // 300 and Buy ends at 400, right beneath the list.
  await page.locator('.rest').evaluate((scroller, way) => void (scroller.scrollTop += way), from!.y - to!.y)
  const position = { x: to!.x + 10, y: to!.y + 10 }
  // Forced taps on the body skip the check of what receives them, so they land on whatever lies at
  // that point.
  await tap(page.locator('body'), { position, force: true })
  // The second tap has to come once the list is gone and Buy is topmost there; any earlier it
  // would hit the list and prove nothing.
  await page.waitForFunction(({ x, y }) => document.elementFromPoint(x, y)?.closest('button.rise'), position)
  await tap(page.locator('body'), { position, force: true })
  expect(sent).toBe(0)
  // The same button works for a deliberate tap, so the one before was held back and not simply
  // missed.
  await tap(buy())
  await page.getByText('Order placed').waitFor()
})

test('a tap that waits for the feed buys nothing at a price that has just come back', async () => {
  await openStocks()
  await form().getByLabel('Quantity').fill('4')
  await form().getByText('4 shares for 250.00').waitFor()
  await steer('mute-sockets', { length: 0 })
  await steer('price', { symbol: 'KO', price: 125 })
  // The page has to notice the silent feed and disable Buy first. The undefined fills the place of
  // the argument, which comes before the options.
  await page.waitForFunction(() => document.querySelector('button.rise:disabled'), undefined, { timeout: 20_000 })
  // Runs inside the page because a tap from outside would come too late. The observer clicks as
  // soon as disabled is taken away and reports whether aria-disabled was off as well. False means
  // that the button still refused at that moment.
  const isTaken = await buy().evaluate(
    (button: HTMLButtonElement) =>
      new Promise<boolean>(resolve => {
        const observer = new MutationObserver(() => {
          if (button.disabled) return
          observer.disconnect()
          resolve(button.ariaDisabled !== 'true')
          button.dispatchEvent(new MouseEvent('click', { bubbles: true }))
        })
        observer.observe(button, { attributes: true })
      }),
  )
  await settle(page)
  expect([isTaken, sent]).toEqual([false, 0])
  // 4 shares at the new 125 make 500.00, twice the 250.00 the user had seen, which is why the
  // early click must not buy.
  await form().getByText('4 shares for 500.00').waitFor()
})

test.each(['usual', 'texts', 'numbers', 'least'])(
  'shares are bought, sold and found among past orders when the platform speaks in its manner "%s"',
  async name => {
    // Starts from a fresh state for each manner, so the holding and the order history do not carry
    // over from the manner before.
    await steer('reset')
    await steer('open-market', { market: 'US' })
    await steer('manner', { name })
    const before = held('KO')
    page = await app.open({ as: lin, at: '/pages/project/index/index?switchTabbarTab=us', prepare: chooseStock('KO') })
    await form().getByLabel('Quantity').fill('2')
    await tap(buy())
    await until(() => held('KO') === before + 2)
    await tap(page.getByRole('tab', { name: /^Positions/ }))
    await page.getByRole('button', { name: 'Sell all' }).waitFor()
    const holding = page.getByRole('article').filter({ hasText: 'KO' })
    await tap(holding.getByRole('button', { name: 'Sell' }))
    await page.getByLabel('How many').fill('2')
    await tap(page.getByRole('button', { name: 'Sell now' }))
    // Selling the 2 shares again has to lead back exactly to the holding at the start, so a number
    // misread in either direction would show.
    await until(() => held('KO') === before)
    await tap(page.getByRole('button', { name: 'Confirm' }))
    await tap(page.getByRole('tab', { name: 'Order history' }))
    await tap(page.getByRole('article').filter({ hasText: 'KO' }).first().getByRole('button').first())
    await page.getByRole('heading', { name: 'Order details' }).waitFor()
    await page.getByText(orders()[0]!.id).waitFor()
  },
)
