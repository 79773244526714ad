/*
 * Checks what web pages opened inside the app learn about the user, how their frame is confined,
 * and where going back from them leads. The first tests compare whole addresses or search them for
 * the stored token; the last builds a stack of pages with the router and compares it after going
 * back.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { createApp } from 'vue'
import { allPages } from '@/app/pages'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { findWebPage } from '@/kit/web-pages'
import type { RouteName } from '@/router/pages'
import { defineRoutes, pathOf, router } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { useSession } from '@/store/session'
import WebFrame from '@/ui/page/WebFrame.vue'
import { goBackFromWebPage } from './back'
import { addressWithFields } from './fields'

// Gives each case a new store and a stack that holds the tabs alone; the routes must be defined
// before pages are opened by name.
beforeEach(() => {
  setActivePinia(createPinia())
  defineRoutes(allPages, containerPath)
  pages.relaunch(containerPath)
})

test('each page learns what it may know', () => {
  storage.set('token', 'secret')
  useSession().setUserInfo({ userName: 'Lin Wu', email: 'lin@example.com', uid: '7' })
  const phone = 'platform=android'

  // The address has a query already, so the fields follow after `&`.
  expect(addressWithFields({ kind: 'own', address: 'https://own.test/?a=1' })).toBe(
    `https://own.test/?a=1&${phone}&token=secret&appVersion=1.0.0&NEW_ACCESS_TOKEN=&userName=Lin%20Wu&email=lin%40example.com&uid=7&language=en`,
  )
  expect(addressWithFields({ kind: 'chat', address: 'https://own.test/chat' })).toBe(
    `https://own.test/chat?${phone}&token=&appVersion=1.0.0&NEW_ACCESS_TOKEN=&userName=Lin%20Wu&email=lin%40example.com&uid=7&language=en`,
  )
  // The plus sign becomes `%2B`, since a bare one in a query may be read as a space. The user's
  // fields stay in the address, but empty.
  expect(addressWithFields({ kind: 'verification', address: 'https://own.test/kyc' }, 'a+b')).toBe(
    `https://own.test/kyc?${phone}&token=&appVersion=1.0.0&NEW_ACCESS_TOKEN=a%2Bb&userName=&email=&uid=&language=en`,
  )
  expect(addressWithFields({ kind: 'outside', address: 'https://example.com' })).toBe('https://example.com')
})

const own = location.origin

// Different spellings of addresses at the app's own origin. URL parsing lowers the scheme's case,
// drops the leading space and turns backslashes into slashes; `%73` stands for `s` and `%6b` for
// `k`.
test.each([
  `${own}/static/serve`,
  `${own.replace('http', 'HTTP')}/static/serve`,
  ` ${own}/static/serve`,
  `${own}/static/serve`.replaceAll('/', '\\'),
  `${own}/static/%73erve.html`,
  `${own}/h5/static/%6byc.html`,
  `${own}/h5/static/tradingview`,
  'static/serve',
])('%j gets neither the login nor a way to it', text => {
  storage.set('token', 'secret')
  const page = findWebPage(text)
  expect(page && addressWithFields(page)).not.toContain('secret')
  // Outside the document, so that the test's window doesn't try to load the page.
  const host = document.createElement('div')
  const app = createApp(WebFrame, { page, name: 'Chat' })
  // The bare app has no translations, so keys stand in for texts.
  app.config.globalProperties.$t = key => key
  app.mount(host)
  onTestFinished(() => app.unmount())
  // Scripts may run, but without `allow-same-origin` the frame gets an opaque origin and can't
  // read the app's storage, where the token lies.
  expect(host.querySelector('iframe')?.getAttribute('sandbox')).toMatch(/scripts(?!.*same-origin)/)
})

// A row holds the page's type, the stack before and the stack after. Over `email` the verification
// centre replaces that page; over `index`, the tabs, it is pushed on top.
test.each<[string, RouteName[], RouteName[]]>([
  ['buyFromCard', ['index', 'webView'], ['buy']],
  ['c2cMerchantApply', ['C2C', 'webView'], ['C2C', 'bindMerchant']],
  ['advancedAuth', ['index', 'email', 'webView'], ['index', 'realNameHigh']],
  ['advancedAuth', ['index', 'webView'], ['index', 'realNameHigh']],
  ['advancedAuth', ['webView'], ['index', 'realNameHigh']],
])('back from a page for %s, opened over %j', (type, before, after) => {
  // Clears the tabs that the setup opened, so a row with `webView` alone starts with nothing
  // beneath it.
  router.replaceAll({ name: before[0]! })
  for (const name of before.slice(1)) router.push({ name })
  expect(goBackFromWebPage({ type, orderId: '5' })).toBe(true)
  expect(pages.stack.map(page => page.path)).toEqual(after.map(pathOf))
  if (type === 'buyFromCard') expect(pages.top()?.options).toEqual({ orderId: '5' })
})
