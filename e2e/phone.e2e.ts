/*
 * Runs the app as on a phone: login from the keychain, links in the system browser, and room for
 * the phone's bars. `openOnPhone` prepares storage and bridge before the app loads, and the tests
 * read from the returned `phone` which calls and sockets reached the native side. The test of the
 * bars needs no bridge and only overrides the safe area.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, useApp } from './harness.ts'
import { findInApp } from './inside.ts'
import { playAndroid } from './phone-bridge.ts'

const app = useApp()

/** A phone on which the user signed in before: the storage holds a mark, and the keychain the token itself. */
async function openOnPhone() {
  const { token } = await app.client().signIn(lin)
  // The token is encoded twice: abc becomes "abc" in quotes, and that becomes a JSON string again.
  const keychain = new Map([['capacitor-storage_token', JSON.stringify(JSON.stringify(token))]])
  const uid = app.sandbox.world.people.byEmail(lin.email)?.uid
  // Filled inside `prepare`, which `app.open` has to run before it returns the page.
  let phone!: Awaited<ReturnType<typeof playAndroid>>
  const page = await app.open({
    async prepare(page: Page) {
      phone = await playAndroid(page, keychain)
      await page.addInitScript(uid => {
        if (window !== top) return
        const entries = {
          uid,
          lastUid: uid,
          ZELVO_GUIDE_HOME: 1,
          ZELVO_GUIDE_CONTRACT: 1,
          ZELVO_GUIDE_STOCK: 1,
          currentStockMarket: 'US',
        }
        for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
        // Only a mark, not the token. If the app took its login from here, the header checked in
        // the first test would differ.
        localStorage.setItem('token', 'in the keychain')
      }, uid)
    },
  })
  return { page, phone, token }
}

test('a phone finds its login in the keychain and sends it to the platform and its live feed', async () => {
  const { page, phone, token } = await openOnPhone()
  await page
    .getByText(/^\$[\d,]{5,}\.\d\d$/)
    .first()
    .waitFor()
  // Compares the whole list: exactly one socket, with this header and no other.
  expect(phone.sockets).toEqual([{ Authorization: token }])
  // `[1]` on the ancestor axis is the nearest one, here the smallest box around BTC that also
  // holds a price.
  const price = page.getByText('BTC', { exact: true }).locator('xpath=ancestor::*[contains(., "$")][1]')
  const before = await price.innerText()
  // A price that changes without a reload shows that the feed's messages get through.
  await expect.poll(() => price.innerText(), { timeout: 15_000 }).not.toBe(before)
})

test("another site opens in the phone's own browser, and closing that goes back", async () => {
  const { page, phone } = await openOnPhone()
  const router = await findInApp(page, 'router')
  await router.evaluate(({ push }) => push({ name: 'webView', params: { url: 'https://example.com/help' } }))
  await expect.poll(() => phone.calls).toContain('Browser.open')
  expect(await page.locator('iframe').count()).toBe(0)
  // Plays the user closing the browser; the app must leave the page that opened it.
  await phone.tell('Browser', 'browserFinished')
  await page.waitForFunction(() => document.title.startsWith('Home'))
})

test("a page begins below the phone's own bars and ends above them", async () => {
  const bars = { top: 40, bottom: 48 }
  const page = await app.open({
    as: lin,
    at: '/pagesA/project/user/userInfo',
    async prepare(page) {
      const devtools = await page.context().newCDPSession(page)
      await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: bars })
    },
  })
  const last = page.getByRole('button', { name: 'Sign out' })
  await last.waitFor()
  // 10,000 is further than needed; the browser stops at the end of the page.
  await last.evaluate(row => row.closest('.scroller')?.scrollTo(0, 10_000))
  const [top, bottom] = [await page.getByRole('heading').first().boundingBox(), await last.boundingBox()]
  expect(top?.y).toBeGreaterThanOrEqual(bars.top)
  // The button's lower edge may lie at 812 - 48 = 764 at most. A missing box gives null, which
  // fails as well.
  expect(bottom && bottom.y + bottom.height).toBeLessThanOrEqual(812 - bars.bottom)
})
