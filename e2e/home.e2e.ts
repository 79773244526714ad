/*
 * Checks the home tab as its figures arrive, fail, follow prices or get hidden, and where its
 * buttons, reminders and messages lead. The tests steer the sandbox to cause each situation, then
 * wait for the page to react, mostly without a reload. Faults and delays are set before the page
 * opens, so that they meet its first calls.
 */
import { expect, test } from 'vitest'
import { lin, newcomer, settle, tap, useApp } from './harness.ts'

const app = useApp()

test('what the user owns is shown at once, can be hidden, and the sheet of markets comes up', async () => {
  const page = await app.open({ as: lin })
  const total = page.locator('.total')
  // Waits for a loaded amount from $10,000.00 to $99,999.99; "--" and "***" don't match.
  await page.waitForFunction(() => /^\$\d\d,\d{3}\.\d\d$/.test(document.querySelector('.total')?.textContent ?? ''))
  await tap(page.getByRole('button', { name: 'Hide amounts' }))
  expect(await total.textContent()).toBe('***')

  const sheet = page.locator('.sheet')
  // Where the top of the closed sheet lies. With a top at 600, the sheet counts as open once it is
  // above 200.
  const closed = (await sheet.boundingBox())!.y
  await tap(page.getByRole('button', { name: 'Open', exact: true }))
  await page.getByRole('button', { name: 'Close', exact: true }).waitFor()
  // Repeats until the sheet has moved far enough. The limit is passed along because code in the
  // page can't see the variables of the test.
  await page.waitForFunction(limit => document.querySelector('.sheet')!.getBoundingClientRect().y < limit, closed / 3)
})

test('a new user sees the first-deposit reward and how to verify', async () => {
  const page = await app.open({ as: newcomer })
  await page.getByRole('button', { name: 'Deposit now' }).waitFor()
  await tap(page.getByRole('button', { name: 'Rules' }))
  await page.getByText('Activity rules').waitFor()
})

test('futures, which have no tab in the bar, are two taps away', async () => {
  const page = await app.open({ as: lin })
  await tap(page.getByRole('button', { name: 'More' }))
  await tap(page.getByRole('button', { name: 'Futures' }))
  await page.getByRole('button', { name: 'Open long' }).waitFor()
})

test('a figure that does not arrive reads unknown, and comes by itself when it can', async () => {
  await app.client().steer('fault', { path: 'zelvora/appApi/asset/amount', status: 500, count: 50 })
  const page = await app.open({ as: lin })
  await page.getByText("This didn't load").waitFor()
  expect(await page.locator('.total').textContent()).toBe('--')
  // There is no reload after this, so the figure can only come if the page asks again by itself.
  await app.client().steer('clear-faults')
  await expect.poll(() => page.locator('.total').textContent()).toMatch(/\d/)
})

declare global {
  interface Window {
    shifted: number
  }
}

/** Adds up how far things on the page were pushed aside. */
function watchShifts(): void {
  // Runs in the page before the app's own scripts, which is why it keeps the sum on `window`,
  // where the test can read it later.
  window.shifted = 0
  new PerformanceObserver(list => {
    for (const shift of list.getEntries()) window.shifted += (shift as PerformanceEntry & { value: number }).value
  }).observe({ type: 'layout-shift' })
}

test('nothing jumps while the answers of a slow line come in one after the other', async () => {
  // Milliseconds, all different, so that the answers come in apart from each other and each has
  // its own chance to push something aside.
  const delays = { getUserInFundAwardInfo: 700, bannerList: 1000, info: 400, amount: 900, coinPriceList: 600 }
  for (const user of [newcomer, lin]) {
    for (const [path, delay] of Object.entries(delays)) await app.client().steer('fault', { path, delay })
    const page = await app.open({ as: user, prepare: page => page.addInitScript(watchShifts) })
    await page.locator('.board .price').first().waitFor()
    await page.getByRole('button', { name: /Convert incoming/ }).waitFor()
    // Lets the page deal with what came before, so that a late shift is still in the sum.
    await settle(page)
    expect(await page.evaluate(() => window.shifted)).toBeLessThan(0.01)
  }
})

test('the total follows prices while the tab is open', async () => {
  const page = await app.open({ as: lin })
  // Turns "$12,345.67" into 12345.67. The "--" of an unknown total becomes NaN, which is not
  // greater than 0, so the poll below goes on.
  const total = async () => Number((await page.locator('.total').textContent())?.replace(/[$,]/g, ''))
  await expect.poll(total).toBeGreaterThan(0)
  const before = await total()
  await app.client().steer('price', { symbol: 'BTC', jump: -50 })
  // Asks for a fall of more than 5 percent, say from 20,000 to below 19,000, which small movements
  // of other prices would hardly bring.
  await expect.poll(total, { timeout: 15_000 }).toBeLessThan(before * 0.95)
})

test('a trial position that is about to be closed is told of until the user has answered', async () => {
  const page = await app.open({ as: lin })
  await page.locator('.board .line').first().waitFor()
  await app.client().steer('trial-reminder', { user: lin.email, minutes: 15 })
  await page.getByText('in 15 min').waitFor()
  await tap(page.getByRole('button', { name: 'Go to trading' }))
  await page.getByText('in 15 min').waitFor({ state: 'detached' })
  // The reminder being gone is not enough: the total must be hidden too, which shows that the tap
  // has led away from the home tab.
  await page.locator('.total').waitFor({ state: 'hidden' })
})

test('the banner of the card opens a page about it', async () => {
  const page = await app.open({ as: lin })
  await tap(page.getByRole('button', { name: /^Zelvo Card/ }))
  await page.getByRole('heading', { name: 'A virtual card for subscriptions abroad' }).waitFor()
})

test('the bell tells of a message until that is read, and leads to it', async () => {
  const page = await app.open({ as: lin })
  const dot = page.locator('.news.unread')
  await page.locator('.total').waitFor()
  // Clears older messages first, so that the dot can only come from the deposit that follows.
  await (await app.client().signIn(lin)).call('innerMsgreadAll')
  await app.client().steer('deposit', { user: lin.email, coin: 'USDT', amount: '12.5', network: 'TRC20' })
  await dot.waitFor()
  // The dot has to outlast a reload, as the message is still unread.
  await page.reload()
  await tap(dot)
  await tap(page.locator('.message.unread'))
  await page.locator('.message.unread').waitFor({ state: 'detached' })
  await page.goBack()
  await page.locator('.news').waitFor()
  // Waiting for the bell first makes sure that the dot is missing because the message was read,
  // not because the page isn't there yet.
  await dot.waitFor({ state: 'detached' })
})
