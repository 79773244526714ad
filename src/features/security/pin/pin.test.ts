import { expect, test, vi } from 'vitest'
// The library and the key take long on a busy machine; here they are there before the first test's time runs.
import 'jsencrypt'
import { $api, type ApiResponse } from '@/api'
import { decrypt, publicKey } from '../../../../sandbox/frame/secrets.ts'
import { checkPin } from './check-pin'

const envelope = (result: unknown) => ({ code: 200, msg: '', result: result as never })
const key = publicKey()
const answers = (resultCode: number) => envelope({ resultCode })
const giveKey = (reply?: ApiResponse<never>) => vi.spyOn($api, 'getPublicKey').mockResolvedValue(reply)

test.each([
  ['wrong', answers(-1), { problem: 'payment.wrongPin', isJudged: true }],
  ['locked', answers(-11), { problem: 'payment.tooManyAttempts', isJudged: true }],
  ['not set', answers(0), { result: { type: 'set', password: '246810' } }],
  ['refused', { ...envelope(null), code: 500, msg: 'Closed' }, { problem: 'Closed', isJudged: false }],
  ['without an answer', undefined, { problem: 'payment.networkError', isJudged: false }],
])('a PIN that is %s', async (_, answer, expected) => {
  giveKey(envelope(key))
  vi.spyOn($api, 'checkTradePass').mockResolvedValue(answer)
  expect(await checkPin('246810')).toEqual(expected)
})

test('the PIN is checked and handed on as the same ciphertext', async () => {
  giveKey(envelope(key))
  const ask = vi.spyOn($api, 'checkTradePass').mockResolvedValue(answers(1))
  const answer = await checkPin('246810')
  const tradePass = String(ask.mock.lastCall?.[0]?.tradePass)
  expect(decrypt(tradePass)).toBe('246810')
  expect(answer).toEqual({ result: { type: 'win', password: tradePass } })
})

test('a right PIN whose answer comes after an hour in the background confirms nothing', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  giveKey(envelope(key))
  vi.spyOn($api, 'checkTradePass').mockImplementation(async () => {
    vi.setSystemTime(Date.now() + 3_600_000)
    return answers(1)
  })
  expect(await checkPin('246810')).toEqual({ problem: 'payment.networkError', isJudged: false })
  vi.useRealTimers()
})

test.each([
  ['is refused', { ...envelope(null), code: 500 }, 'nt.encryptionFailed'],
  ['does not serve', envelope('no key'), 'nt.encryptionResultEmpty'],
  ['does not come', undefined, 'payment.networkError'],
])('no PIN leaves the phone when the key %s', async (_, key, problem) => {
  giveKey(key)
  const ask = vi.spyOn($api, 'checkTradePass')
  expect(await checkPin('246810')).toEqual({ problem, isJudged: false })
  expect(ask).not.toHaveBeenCalled()
})
