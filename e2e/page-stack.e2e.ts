/*
 * Checks how the app's stack of pages keeps step with the browser's history: by swipe, by the
 * app's back button, by the browser's back and forward, and by reload. The page in use is the
 * `.layer` without `inert`, and the helpers read its scroll position and shift from there. Taps
 * and swipes whose timing matters are sent as raw touch events through the DevTools protocol.
 * Paths are polled, because a change of page takes a moment to reach the address.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, settle, tap, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()

const security = '/pagesA/project/security/index'
/**
 * Drops the '#' and the query: '#/pagesA/project/buy/index?type=c2c' gives
 * '/pagesA/project/buy/index'.
 */
const pathOf = (page: Page) => page.evaluate(() => location.hash.slice(1).split('?')[0])
const placeOf = (page: Page) => page.locator('.layer:not([inert]) .scroller').evaluate(box => box.scrollTop)

/** Tells whether the page followed the finger. */
async function swipeFrom(page: Page, from: number): Promise<boolean> {
  const session = await page.context().newCDPSession(page)
  // The end of a touch has no places left, so it is called without any and sends an empty list.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: places.map(x => ({ x, y: 150 })) })
  await touch('touchStart', from)
  // From 5 the finger passes 45, 105, 185 and 265. Several moves are sent because one jump isn't a
  // drag.
  for (const way of [40, 100, 180, 260]) await touch('touchMove', from + way)
  // Must be read while the finger is still down; after `touchEnd` the layer is free to settle or
  // leave.
  const isMoved = await page.locator('.layer:not([inert])').evaluate(layer => layer.style.translate !== '')
  await touch('touchEnd')
  return isMoved
}

/** Two taps as fast as a finger makes them, however long the machine takes from the one to the other. */
async function tapBefore(page: Page, x: number, y: number, between: () => Promise<unknown>): Promise<void> {
  const session = await page.context().newCDPSession(page)
  // The protocol counts timestamps in seconds. Both taps are stamped from this one start, 0.1
  // apart, so the browser sees a fast double tap even if `between` takes far longer.
  const start = Date.now() / 1000
  const tap = async (after: number) => {
    const at = { timestamp: start + after }
    await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], ...at })
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], ...at })
  }
  await tap(0)
  await between()
  await tap(0.1)
}

test('a swipe from the edge goes back to the place where the page was left', async () => {
  // The low window forces the page to scroll. Otherwise the place would be 0 and coming back to it
  // would prove nothing.
  const page = await app.open({ as: lin, phone: 'ios', at: security, height: 260 })
  const row = page.getByText('Change password')
  await row.scrollIntoViewIfNeeded()
  const place = await placeOf(page)
  expect(place).toBeGreaterThan(0)
  await tap(row)
  await expect.poll(() => pathOf(page)).not.toBe(security)

  // The swipe from 80 has to come first, since the one from the edge leaves the page.
  expect(await swipeFrom(page, 80)).toBe(false)
  expect(await swipeFrom(page, 5)).toBe(true)
  await expect.poll(() => pathOf(page)).toBe(security)
  expect(await placeOf(page)).toBe(place)
})

test('a double tap on back leaves one page, and does nothing on the one beneath', async () => {
  const page = await app.open()
  const router = await findInApp(page, 'router')
  // Stacks two pages, 405 on top of 403, each awaited before the next step.
  for (const type of ['403', '405']) {
    await router.evaluate(({ push }, type) => push({ name: 'error', params: { type } }), type)
    await page.getByRole('heading', { name: type }).waitFor()
  }
  const back = page.locator('.layer:not([inert])').getByRole('button', { name: 'Back' })
  await tap(back, { trial: true }) // It stands still by then.
  // Raw coordinates, not the button: the second tap has to land on whatever lies there once 405 is
  // gone.
  const box = await back.boundingBox()
  await tapBefore(page, box!.x + 20, box!.y + 20, () => page.getByRole('heading', { name: '403' }).waitFor())
  // A second step back would show only after a moment, so the check waits for it.
  await settle(page)
  expect(await page.getByRole('heading', { name: '403' }).isVisible()).toBe(true)
})

test("the browser's back button goes back in the app, and leaves it from the first page", async () => {
  const page = await app.open({ as: lin })
  // An address outside the app gives the history an entry to which the last step back can lead.
  const before = `${app.sandbox.url}/sandbox/inbox`
  await page.goto(before)
  await page.goto(`${app.sandbox.url}/#${security}`)
  await tap(page.getByText('Change password'))
  await expect.poll(() => pathOf(page)).not.toBe(security)
  await page.evaluate(() => history.back())
  await expect.poll(() => pathOf(page)).toBe(security)
  await page.evaluate(() => history.back())
  // The security page was opened directly by its address, yet the home page lies beneath it, ahead
  // of the outside address.
  await expect.poll(() => pathOf(page)).toBe('/pages/project/index/index')
  await page.evaluate(() => history.back())
  await expect.poll(() => page.url()).toBe(before)
})

test('forward in the browser opens the page again that back has left', async () => {
  const page = await app.open({ as: lin, at: security })
  const [typed, home] = ['/pagesA/project/user/setLanguage', '/pages/project/index/index']
  await page.evaluate(address => (location.hash = address), typed)
  await expect.poll(() => pathOf(page)).toBe(typed)
  for (const [step, path] of [
    ['back', home],
    ['forward', typed],
    ['back', home],
  ] as const) {
    await page.evaluate(step => history[step](), step)
    await expect.poll(() => pathOf(page)).toBe(path)
    // The path is read again after things settle, in case the app moves the history once more
    // after arriving.
    await settle(page)
    expect(await pathOf(page)).toBe(path)
  }
})

test('a page that is loaded anew has what the app opened it with, and from a typed address nothing of it', async () => {
  const page = await app.open({ as: lin })
  const router = await findInApp(page, 'router')
  await router.evaluate(({ push }) => push({ name: 'comming', params: { title: 'Loans' } }))
  const title = page.getByRole('heading', { name: 'Loans' })
  await title.waitFor()
  await page.reload()
  await title.waitFor()
  // The same title, now in a typed address, must be ignored, and the address is cut back to the
  // bare path.
  await page.evaluate(() => (location.hash = '/pagesA/project/personal/comming?title=Loans'))
  await title.waitFor({ state: 'hidden' })
  expect(await page.evaluate(() => location.hash)).toBe('#/pagesA/project/personal/comming')
})
