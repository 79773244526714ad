import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import { storage } from '@/host/storage'
import { useSession } from '@/store/session'
import { signOut } from './sign-out'

const silence = () => new Promise<never>(() => {})

/** Shortens the longest wait for an answer. */
function hurry(): void {
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => {
    const ending = new AbortController()
    setTimeout(() => ending.abort(), 10)
    return ending.signal
  })
}

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('a platform that didn’t hear of it is told again', async () => {
  vi.useFakeTimers()
  const heard: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    heard.push(url.split('/').at(-1) ?? '')
    if (heard.length < 3) throw new TypeError('no network')
    return Response.json({ code: 200 })
  })
  setActivePinia(createPinia())
  storage.set('deviceToken', 'push-1')
  storage.set('token', 'a.b.c')
  void signOut()
  await vi.advanceTimersByTimeAsync(600_000)
  vi.useRealTimers()
  expect(heard).toEqual(['unBindDevice', 'signOut', 'unBindDevice', 'signOut'])
})

test.each([
  ['answers', async () => Response.json({ code: 200 })],
  ['is silent', silence],
])('signing out waits for nobody, and a platform that %s hears of it from the login that ends', async (_, answer) => {
  hurry()
  const heard: [string, string][] = []
  vi.stubGlobal('fetch', async (url: string, { headers }: { headers: Record<string, string> }) => {
    heard.push([url.split('/').at(-1) ?? '', headers.Authorization ?? ''])
    return answer()
  })
  setActivePinia(createPinia())
  storage.set('deviceToken', 'push-1')
  storage.set('token', 'a.b.c')
  await signOut()
  expect(storage.get('token')).toBeUndefined()
  expect(useSession().isLogin).toBe(false)
  expect(heard).toEqual([
    ['unBindDevice', 'a.b.c'],
    ['signOut', 'a.b.c'],
  ])
})
