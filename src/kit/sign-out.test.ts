import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { storage } from '@/host/storage'
import { useSession } from '@/store/session'
import { signOut } from './sign-out'

test('signing out waits for nobody, and the platform hears of it from the login that ends', async () => {
  const heard: [string, string][] = []
  vi.stubGlobal('fetch', async (url: string, { headers }: { headers: Record<string, string> }) => {
    heard.push([url.split('/').at(-1) ?? '', headers.Authorization ?? ''])
    if (url.endsWith('signOut')) return new Promise(() => {})
    return Response.json({ code: 200 })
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
  vi.unstubAllGlobals()
})
