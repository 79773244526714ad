import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { allPages } from '@/app/pages'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { defineRoutes, router } from '@/router/router'
import { containerPath } from '@/router/tabs'
import { useSession } from '@/store/session'
import { goBackFromWebPage } from './back'
import { addressWithFields } from './fields'

beforeEach(() => {
  setActivePinia(createPinia())
  defineRoutes(allPages, containerPath)
  pages.relaunch(containerPath)
})

test('each page learns what it may know', () => {
  storage.set('token', 'secret')
  useSession().setUserInfo({ userName: 'Lin Wu', email: 'lin@example.com', uid: '7' })
  const phone = 'platform=android'

  expect(addressWithFields({ kind: 'own', address: 'https://own.test/?a=1' })).toBe(
    `https://own.test/?a=1&${phone}&token=secret&appVersion=1.0.0&NEW_ACCESS_TOKEN=&userName=Lin%20Wu&email=lin%40example.com&uid=7&language=en`,
  )
  expect(addressWithFields({ kind: 'chat', address: 'https://own.test/chat' })).toBe(
    `https://own.test/chat?${phone}&token=&appVersion=1.0.0&NEW_ACCESS_TOKEN=&userName=Lin%20Wu&email=lin%40example.com&uid=7&language=en`,
  )
  expect(addressWithFields({ kind: 'verification', address: 'https://own.test/kyc' }, 'a+b')).toBe(
    `https://own.test/kyc?${phone}&token=&appVersion=1.0.0&NEW_ACCESS_TOKEN=a%2Bb&userName=&email=&uid=&language=en`,
  )
  expect(addressWithFields({ kind: 'outside', address: 'https://example.com' })).toBe('https://example.com')
})

test.each([
  ['buyFromCard', ['index', 'webView'], ['buy']],
  ['c2cMerchantApply', ['C2C', 'webView'], ['C2C', 'bindMerchant']],
  ['advancedAuth', ['index', 'email', 'webView'], ['index', 'realNameHigh']],
  ['advancedAuth', ['index', 'webView'], ['index', 'realNameHigh']],
  ['advancedAuth', ['webView'], ['index', 'realNameHigh']],
])('back from a page for %s, opened over %j', (type, before, after) => {
  router.replaceAll({ name: before[0] ?? '' })
  for (const name of before.slice(1)) router.push({ name })
  expect(goBackFromWebPage({ type, orderId: '5' })).toBe(true)
  const open = (name: string) => allPages.find(page => page.name === name)?.path
  expect(pages.stack.map(page => page.path)).toEqual(after.map(open))
  if (type === 'buyFromCard') expect(pages.top()?.options).toEqual({ orderId: '5' })
})
