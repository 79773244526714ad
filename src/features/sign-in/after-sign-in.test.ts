import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import { $api } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { phone } from '@/host/phone'
import { defineRoutes } from '@/router/router'
import { useLoginSuccess } from './after-sign-in'

const { platform } = phone
const names = ['login', 'index', 'faceIdGuide', 'terms']
let answer: (reply: unknown) => void

beforeEach(() => {
  phone.platform = 'ios'
  defineRoutes(
    names.map(name => ({ path: name, name, component: async () => ({ default: {} }) })),
    'index',
  )
  pages.relaunch('login')
  pages.top()?.mounted()
  vi.spyOn($api, 'getUserInfo').mockReturnValue(new Promise(resolve => (answer = resolve as never)))
})
afterEach(() => {
  phone.platform = platform
})

/** Signs in on the page that is open, and lets the platform tell late that face sign-in is off. */
async function signIn(meanwhile = () => {}, isCheck?: boolean): Promise<string | undefined> {
  const app = createApp({}).provide(pageKey, pages.top()!)
  const handleLoginSuccess = effectScope().run(() => app.runWithContext(useLoginSuccess))!
  const done = handleLoginSuccess({ isCheck })
  meanwhile()
  answer({ code: 200, msg: '', result: { faceId: null } })
  await done
  return pages.top()?.path
}

test('an iPhone’s owner is offered face sign-in, but never in the place of what was opened since', async () => {
  expect(await signIn()).toBe('faceIdGuide')
  pages.relaunch('login')
  expect(await signIn(() => pages.back())).toBe('index')
  pages.relaunch('login')
  pages.top()?.mounted()
  expect(await signIn(() => pages.open('terms'))).toBe('terms')
  pages.back()
  expect(pages.top()?.path).toBe('faceIdGuide')
})

test('only a sign-in that proves as much as a check spares the one before a new face', async () => {
  for (const [isCheck, options] of [
    [true, { type: 'face' }],
    [false, {}],
  ] as const) {
    pages.relaunch('login')
    await signIn(undefined, isCheck)
    expect(pages.top()?.options).toEqual(options)
  }
})
