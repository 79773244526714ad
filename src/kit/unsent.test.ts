import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { effectScope } from 'vue'
import { endSession, expireSession, startSession } from '@/store/session-life'
import { privateDraft } from '@/store/session-keys'
import { useUnsent } from './unsent'

const signIn = (uid: string) => startSession(`.${btoa(JSON.stringify({ uid }))}.`)

/** Opens the form, and gives what stands in it from before. */
function open(text = '') {
  const page = effectScope()
  const found = page.run(() => useUnsent(`${privateDraft}letter`, () => (text ? { text } : undefined)).take())
  return { found: found?.text, leave: () => page.stop() }
}

/** What is written when something ends the login. */
function write(text: string, end: () => void): void {
  const { leave } = open(text)
  end()
  leave()
}

beforeEach(() => {
  setActivePinia(createPinia())
  signIn('lin')
})

test.each<[string, () => void, string, string | undefined]>([
  ['whose login has run out finds it', expireSession, 'lin', 'Help'],
  ['leaves nothing to the next user of the phone', expireSession, 'mara', undefined],
  ['who signs out takes it along', endSession, 'lin', undefined],
  ['leaves nothing where somebody else signs in over it', () => signIn('mara'), 'lin', undefined],
])('a writer %s', (_, end, next, found) => {
  write('Help', end)
  expect(open().found).toBeUndefined()
  signIn(next)
  expect(open().found).toBe(found)
  expect(open().found).toBeUndefined()
})

test('a visitor finds it after signing in', () => {
  endSession()
  write('Help', () => signIn('lin'))
  expect(open().found).toBe('Help')
})
