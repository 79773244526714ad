import { effectScope, ref } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { learnServerTime } from '@/api/server-time'
import { storage } from '@/host/storage'
import { type EmailCodeOptions, useEmailCode } from './email-code'

const minute = 60_000
let scope = effectScope()

beforeEach(() => {
  vi.useFakeTimers({ now: 1_700_000_000_000 })
  scope = effectScope()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

const answer =
  (code: number, msg = '', result: unknown = null) =>
  async () => ({ code, msg, result: result as never })
const ask = (options: EmailCodeOptions) => scope.run(() => useEmailCode(options))!

/** The page is opened again after so long, perhaps with an address. */
function reopenAfter(ms: number, address = '') {
  scope.stop()
  scope = effectScope()
  vi.setSystemTime(Date.now() + ms)
  return ask({ email: ref(address), keepWait: true })
}

test('the wait begins with the sent code, belongs to its address and offers help half way', async () => {
  vi.spyOn($api, 'sendMailCaptcha').mockImplementation(answer(200))
  const email = ref('lin@example.com')
  const code = ask({ email })
  await code.send()
  expect(code.seconds.value).toBe(60)
  expect(code.offersHelp.value).toBe(false)

  email.value = 'mara@example.com'
  expect(code.seconds.value).toBe(0)
  email.value = 'lin@example.com'
  vi.advanceTimersByTime(minute / 2)
  expect(code.seconds.value).toBe(30)
  expect(code.offersHelp.value).toBe(true)
})

test.each([
  ['a refused address', answer(11000, 'No'), { email: 'No' }],
  ['too many codes', answer(13000, 'Slow'), { code: 'Slow' }],
  ['no answer', async () => undefined, {}],
])('no wait after %s', async (_, reply, problems) => {
  vi.spyOn($api, 'sendMailCaptcha').mockImplementation(reply)
  const code = ask({ email: 'lin@example.com' })
  await code.send()
  expect(code.seconds.value).toBe(0)
  expect(code.problems.texts).toEqual(problems)
})

test.each([
  ['to register with, which an address with an account doesn’t get', 'REGISTER', 0],
  ['of another kind, whatever else the platform tells', 'LOGIN', 60],
] as const)('a code %s', async (_, kind, wait) => {
  vi.spyOn($api, 'sendMailCaptcha').mockImplementation(answer(200, '', { code: 1 }))
  const code = ask({ email: 'lin@example.com', kind })
  await code.send()
  expect(code.seconds.value).toBe(wait)
})

test('without a passed check no code is asked for', async () => {
  const send = vi.spyOn($api, 'sendMailCaptcha').mockImplementation(answer(200))
  await ask({ email: 'lin@example.com', check: async () => undefined }).send()
  expect(send).not.toHaveBeenCalled()
})

test('somebody whose record names no address gets a code, and waits for the next', async () => {
  const send = vi.spyOn($api, 'sendMailCaptcha').mockImplementation(answer(200))
  const code = ask({ email: '', kind: 'MFA' })
  expect(code.seconds.value).toBe(0)
  await code.send()
  expect([send.mock.calls.length, code.seconds.value, code.goesTo.value]).toEqual([1, 60, 'kit.yourEmail'])
})

test.each([
  [20_000, '', { sentTo: 'lin@example.com', seconds: 40 }],
  [20_000, 'lin@example.com', { sentTo: 'lin@example.com', seconds: 40 }],
  [20_000, 'mara@example.com', { sentTo: undefined, seconds: 0 }],
  [2 * minute, 'lin@example.com', { sentTo: 'lin@example.com', seconds: 0 }],
  [25 * 60 * minute, 'lin@example.com', { sentTo: undefined, seconds: 0 }],
])('a kept wait, %i ms later and for the address "%s"', async (ms, address, { sentTo, seconds }) => {
  vi.spyOn($api, 'sendMailCaptcha').mockImplementation(answer(200))
  await ask({ email: 'lin@example.com', keepWait: true }).send()
  const code = reopenAfter(ms, address)
  expect(code.sentTo.value).toBe(sentTo)
  if (address) expect(code.seconds.value).toBe(seconds)
  if (seconds === 0) expect(storage.get('verificationCountdown')).toBeUndefined()
})

test('a kept wait stays as short on a phone whose clock turns out to be a day ahead', async () => {
  vi.spyOn($api, 'sendMailCaptcha').mockImplementation(answer(200))
  await ask({ email: 'lin@example.com', keepWait: true }).send()
  const code = reopenAfter(20_000, 'lin@example.com')
  learnServerTime(new Date(Date.now() - 24 * 60 * minute).toUTCString())
  vi.advanceTimersByTime(1000)
  expect(code.seconds.value).toBe(39)
})
