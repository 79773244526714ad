import { registerPlugin } from '@capacitor/core'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openKeychain } from './keychain'
import { phone } from './phone'
import { storage } from './storage'

const kept = new Map<string, unknown>()
const keychain = {
  setDefaultKeychainAccess: async () => {},
  get: async (key: string) => kept.get(key) ?? null,
  set: async (key: string, value: unknown) => void kept.set(key, value),
  remove: async (key: string) => kept.delete(key),
}
vi.mock('@aparajita/capacitor-secure-storage', () => ({
  KeychainAccess: {},
  SecureStorage: registerPlugin('Keychain', { web: async () => keychain }),
}))

beforeEach(() => {
  phone.isReal = true
  kept.clear()
})
afterEach(() => {
  phone.isReal = false
})

test('values keep their types, and a damaged entry reads as absent', () => {
  for (const value of [false, 0, '', null, { a: [1] }]) {
    storage.set('entry', value)
    expect(storage.get('entry')).toEqual(value)
  }
  localStorage.setItem('entry', '{"a":')
  expect(storage.get('entry')).toBeUndefined()
})

test.each([
  ['full', { getItem: () => '"old"', removeItem: vi.fn(), setItem: () => expect.fail('no room') }],
  ['forbidden', undefined],
])('where the storage is %s, entries last while the app is open', (_, browserStorage) => {
  vi.stubGlobal('localStorage', browserStorage)
  storage.set('entry', 'new')
  expect(storage.get('entry')).toBe('new')
  expect(storage.keys()).toContain('entry')
  // Or the old entry would be back when the app is opened again.
  if (browserStorage) expect(browserStorage.removeItem).toHaveBeenCalledWith('entry')
  vi.unstubAllGlobals()
})

test('the login token lies in the keychain and answers at once', async () => {
  storage.set('token', 'secret')
  expect(storage.get('token')).toBe('secret')
  expect(localStorage.getItem('token')).not.toContain('secret')
  await expect.poll(() => kept.get('token')).toBe('"secret"')
})

test('a token that an earlier installation left behind signs nobody in', async () => {
  kept.set('token', '"old"')
  await openKeychain()
  expect(storage.get('token')).toBeUndefined()
})
