import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { $api, type RequestOptions } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { endSession } from '@/store/session-life'
import { useSession } from '@/store/session'
import { completeSignIn, useSignIn } from './complete-sign-in'

const tokenOf = (uid: string) => `head.${btoa(JSON.stringify({ uid, exp: 4_000_000_000 }))}.sign`

beforeEach(() => {
  setActivePinia(createPinia())
  vi.spyOn($api, 'BindDevice').mockResolvedValue(undefined)
})

test('after a sign-out the next user starts with nothing of the last one', () => {
  completeSignIn(tokenOf('1'))
  useSession().setUserInfo({ email: 'lin@example.com', faceId: '1', mfaSet: true })
  storage.set('deviceId', 'phone')
  storage.set('halfFilledApplication', { passport: 'X1' })
  endSession()
  expect(useSession().isLogin).toBe(false)

  completeSignIn(tokenOf('2'))
  expect(storage.get('uid')).toBe('2')
  expect(useSession().isLogin).toBe(true)
  expect(useSession().userInfo).toEqual({ name: '' })
  expect(storage.get('halfFilledApplication')).toBeUndefined()
  expect(storage.get('deviceId')).toBe('phone')
})

test('a sign-in forgets the attempts before it and claims the push messages', () => {
  storage.set('deviceToken', 'push-1')
  storage.set('passwordErrorCount', 5)
  storage.set('verificationCountdown', { endTime: 1 })
  completeSignIn(tokenOf('1'))
  expect(storage.get('passwordErrorCount')).toBeUndefined()
  expect(storage.get('verificationCountdown')).toBeUndefined()
  expect($api.BindDevice).toHaveBeenCalledWith(expect.objectContaining({ deviceId: 'push-1' }))
})

test('who signs in over somebody else ends their login, and then gets the messages', async () => {
  storage.set('deviceToken', 'push-1')
  storage.set('token', tokenOf('1'))
  const heard: string[] = []
  const hear = (name: 'unBindDevice' | 'signOut' | 'BindDevice') =>
    vi.spyOn($api, name).mockImplementation(async (_: object, options?: RequestOptions) => {
      heard.push(`${name} ${options?.headers?.Authorization === tokenOf('1') ? 'by the last' : 'by the new'}`)
      return { code: 200, msg: '', result: null }
    })
  for (const name of ['unBindDevice', 'signOut', 'BindDevice'] as const) hear(name)
  completeSignIn(tokenOf('2'))
  await vi.waitFor(() => expect(heard).toHaveLength(3))
  expect(heard).toEqual(['unBindDevice by the last', 'signOut by the last', 'BindDevice by the new'])
})

test('a token that can not be read signs nobody in, and the user is told', () => {
  expect(completeSignIn('nonsense')).toBe(false)
  expect(currentToast.value?.text).toBeTruthy()
  expect(storage.get('token')).toBeUndefined()
  expect(useSession().isLogin).toBe(false)
})

test('an answer that finds its page closed signs nobody in: somebody else may be by now', () => {
  pages.define([{ path: 'login' }, { path: 'terms' }, { path: 'home' }], 'home')
  pages.relaunch('/login')
  const app = createApp({}).provide(pageKey, pages.top()!)
  const signIn = app.runWithContext(useSignIn)
  pages.open('/terms')
  expect(signIn(tokenOf('1'))).toBe(true)
  pages.relaunch('/home')
  expect(signIn(tokenOf('2'))).toBe(false)
  expect(storage.get('uid')).toBe('1')
})
