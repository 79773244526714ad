/*
 * Runs `faceBinding` as on a phone, against a fake plug-in that keeps its texts in `kept`. Each
 * case saves a token, then asks for it, while `look` plays what happens during the face check.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { faceBinding } from './face-binding'
import { phone } from './phone'

const kept = new Map<string, string>()
let look: () => void = () => {}

vi.mock('@capgo/capacitor-native-biometric', () => ({
  AccessControl: { BIOMETRY_CURRENT_SET: 1 },
  BiometricAuthError: { NO_PROTECTED_CREDENTIALS_FOUND: 21 },
  NativeBiometric: {
    async setData({ key, value, accessControl }: { key: string; value: string; accessControl?: number }) {
      // A token saved without the lock to the present faces is dropped here, and the owner's case
      // fails.
      if (accessControl === 1) kept.set(key, value)
    },
    async getSecureData({ key }: { key: string }) {
      look()
      // Comes after `look`, so a store emptied during the check counts as dropped: code '21'
      // becomes an empty text, other errors nothing.
      if (!kept.has(key)) throw Object.assign(new Error('none'), { code: '21' })
      return { value: kept.get(key) }
    },
  },
}))

beforeEach(() => {
  phone.isReal = true
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => {
  phone.isReal = false
})

test.each([
  ['the owner', () => {}, 'secret'],
  ['somebody else', () => expect.fail('a face that the phone does not know'), undefined],
  ['the owner of a phone that dropped it with an added face', () => kept.clear(), ''],
])('only the face itself releases the token: %s gets it or not', async (_, happen, token) => {
  look = happen
  await faceBinding.save({ deviceId: 'phone-1', boundToken: 'secret' })
  expect(JSON.stringify(localStorage)).not.toContain('secret')
  expect(await faceBinding.token('Sign in')).toBe(token)
})
