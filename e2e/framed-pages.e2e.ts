/*
 * Checks what web pages shown inside the app can reach: storage, the camera, the platform, and the
 * app itself by message. The tests open such a page through the app's own router and then run code
 * within its frame. Two tests look from outside instead, at a framed page opened by itself and at
 * the policy that comes with the app's page.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()

/** Opens a web page as a screen of the app does, past the rules for links from outside. */
async function show(page: Page, url: string): Promise<Frame> {
  const router = await findInApp(page, 'router')
  await router.evaluate(({ push }, url) => push({ name: 'webView', params: { url } }), url)
  const frame = await (await page.locator('iframe').elementHandle())?.contentFrame()
  if (!frame) throw new Error('The page has no frame.')
  await frame.waitForLoadState()
  return frame
}

test('the pages beside the app never have its storage, which holds the login, also in a window of their own', async () => {
  const page = await app.open()
  await page.goto(`${app.sandbox.url}/static/serve`)
  await page.getByPlaceholder('Write a message').waitFor()
  // Reading the storage throws in a sandboxed document. No frame surrounds the page here, so the
  // restriction must come with the page itself.
  await expect(page.evaluate(() => localStorage.length)).rejects.toThrow('sandboxed')
})

test('the identity check has the camera and a storage of its own, and only it can say that it was passed', async () => {
  const page = await app.open({ as: lin })
  await page.context().grantPermissions(['camera'])
  const claim = () => parent.postMessage({ type: 'advanceAuthSuccess' }, '*')
  const other = await show(page, 'static/serve')
  // The claim from any other page must change nothing: the button "Back" is still there to tap,
  // and the check can be opened after it.
  await other.evaluate(claim)
  await tap(page.getByRole('button', { name: 'Back' }))

  const check = await show(page, 'static/kyc')
  const { keeps, camera } = await check.evaluate(async () => {
    // The app's storage holds at least the token by now. Finding `step` alone afterwards proves
    // that the two are apart.
    localStorage.setItem('step', '2')
    const camera = await navigator.mediaDevices.getUserMedia({ video: true }).catch((error: Error) => error.name)
    return { keeps: { ...localStorage }, camera }
  })
  expect(keeps).toEqual({ step: '2' })
  // The test machine has none; a refusal would read "NotAllowedError".
  expect(camera).toBe('NotFoundError')
  await check.evaluate(claim)
  // The same message counts when the check sends it, and leads the user home.
  await page.waitForFunction(() => document.title.startsWith('Home'))
})

test("the partners' dashboard stores what it needs and asks the platform, as its own page", async () => {
  const page = await app.open({ as: lin })
  const router = await findInApp(page, 'router')
  await router.evaluate(({ push }) => push({ name: 'partnerWebview' }))
  const dashboard = page.frameLocator('iframe')
  await dashboard.getByRole('heading', { name: 'Your partner dashboard' }).waitFor()
  // Both steps would fail in a page without an origin of its own: it could not use session
  // storage, nor read the status of this reply.
  const asked = await dashboard.locator('body').evaluate(async () => {
    sessionStorage.setItem('filter', 'month')
    const { status } = await fetch('/sandbox/mails')
    return [sessionStorage.getItem('filter'), status]
  })
  expect(asked).toEqual(['month', 200])
  await tap(dashboard.getByRole('button', { name: 'Back' }))
  await page.waitForFunction(() => document.title.startsWith('Home'))
})

test("the app's page runs its own scripts only, and within no other site's", async () => {
  const reply = await fetch(app.sandbox.url)
  // After `'self'` only hashes may follow up to the semicolon, so one more source, such as
  // `'unsafe-inline'`, would break the match.
  expect(await reply.text()).toMatch(/content="default-src 'self';[^"]* script-src 'self'( 'sha256-[^']+')+;/)
  expect(reply.headers.get('content-security-policy')).toBe("frame-ancestors 'none'")
})
