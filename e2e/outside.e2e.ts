import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, settle, tap, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()

const onHome = (page: Page) => page.waitForFunction(() => document.title.startsWith('Home'))

test('a link from another app opens its page once, and not again when the user comes back', async () => {
  const page = await app.open({ phone: 'android' })
  await onHome(page)
  const link = `zelvora://open?path=${encodeURIComponent('/pagesA/error/index?type=403')}`
  await page.evaluate(link => window.phoneStandIn?.happen('link', link), link)
  await page.getByRole('heading', { name: '403' }).waitFor()
  await tap(page.getByRole('button', { name: 'Back' }))
  await onHome(page)

  await page.evaluate(() => {
    for (const hidden of [true, false]) {
      // The browser's own value can't be assigned, so a property on the document covers it. It
      // must be configurable, or the second round couldn't define it again.
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })
  // A link that opened once more would need a moment to show. Without this pause the address could
  // be checked too early.
  await settle(page)
  expect(page.url()).toContain('/pages/project/index/index')
})

test('the chat opens inside the app, without a way to the login', async () => {
  const page = await app.open({ at: '/pages/project/notice/webView?url=static/serve' })
  const chat = page.frameLocator('iframe')
  await chat.getByPlaceholder('Write a message').fill('Hello')
  await tap(chat.getByRole('button', { name: 'Send' }))
  await chat.getByText('Hello', { exact: true }).waitFor()
  const frame = page.frames().find(frame => frame !== page.mainFrame())
  // A sandboxed frame without an origin of its own throws on localStorage, so the error itself
  // proves that the token is out of reach.
  await expect(frame?.evaluate(() => localStorage.getItem('token'))).rejects.toThrow('sandboxed')
})

test("who goes back for an order's number finds the half-written sentence again", async () => {
  const page = await app.open({ as: lin })
  await onHome(page)
  const router = await findInApp(page, 'router')
  const openChat = () => router.evaluate(({ push }) => push({ name: 'webView', params: { url: 'static/serve' } }))
  // The locator looks for the frame anew whenever it is used, so it also serves for the second
  // opening.
  const message = page.frameLocator('iframe').getByPlaceholder('Write a message')
  await openChat()
  await message.fill('It is about order')
  await tap(page.getByRole('button', { name: 'Back' }))
  await onHome(page)
  await openChat()
  await expect.poll(() => message.inputValue()).toBe('It is about order')
})

test('the identity check waits for the camera', async () => {
  const page = await app.open({ phone: 'android' })
  await onHome(page)
  const router = await findInApp(page, 'router')
  await router.evaluate(({ push }) => push({ name: 'webView', params: { url: 'static/kyc', type: 'advancedAuth' } }))

  // Refused first, so that the missing frame below shows the check really waits.
  await tap(page.getByRole('button', { name: 'Not now' }))
  await page.getByRole('heading', { name: 'Camera needed' }).waitFor()
  expect(await page.locator('iframe').count()).toBe(0)
  await tap(page.getByRole('button', { name: 'Allow camera' }))
  await tap(page.getByRole('button', { name: 'Allow', exact: true }))
  await page.locator('iframe').waitFor()

  await tap(page.getByRole('button', { name: 'Back' }))
  // The user came from the home page, yet "Back" leads to the verification page.
  await page.waitForFunction(() => location.hash.includes('realNameHigh'))
})

test('an update that is required reaches who comes back to the app', async () => {
  const page = await app.open({ as: lin, phone: 'android' })
  await page.locator('.total').waitFor()
  // Released after the page has loaded, so the offer can only come with a return to the app.
  await app.client().steer('release', { id: '17', maxVersion: '2.0.0', forceUpdate: true })
  const offer = page.getByRole('heading', { name: 'A new version is here' })
  const goAway = (hidden: boolean) =>
    page.evaluate(hidden => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)
  await expect
    .poll(async () => {
      // Every try leaves and comes back again, since a single return may be over before the new
      // version is known.
      await goAway(true)
      await goAway(false)
      return offer.isVisible()
    })
    .toBe(true)
  // Takes the required update back, so that it doesn't cover the pages that are opened later.
  await app.client().steer('release', { id: '17', maxVersion: '1.0.0', forceUpdate: false })
})
