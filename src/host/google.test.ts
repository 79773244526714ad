import { expect, test, vi } from 'vitest'
import { signInWithGoogle } from './google'

/** An iPhone keeps the last user of Google's sign-in, and gives him without a question unless one is wished. */
const people = vi.hoisted(() => ({ last: 'lin', atTheScreen: 'mara' }))
vi.mock('./phone', () => ({ phone: { isReal: true, platform: 'ios' } }))
vi.mock('@capgo/capacitor-social-login', () => ({
  SocialLogin: {
    initialize: async () => {},
    login: async ({ options }: { options: { forcePrompt?: boolean } }) => ({
      result: { idToken: options.forcePrompt ? people.atTheScreen : people.last },
    }),
  },
}))

test('who signs in with Google gets their own account, not that of the user before', async () => {
  expect(await signInWithGoogle('client')).toBe(people.atTheScreen)
})
