/*
 * Checks that useFee asks only once the wish has rested, and gives a fee only for the wish as it
 * stands. The API is replaced by promises that the test settles by hand, in the order of the
 * calls, while fake timers move the clock.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, reactive } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useFee } from './fee'

test('a fee belongs to exactly what is wished; late answers to an earlier question count for nothing', async () => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const answers: ((fee: string) => void)[] = []
  const asked = vi
    .spyOn($api, 'getWithdrawFee')
    .mockImplementation(() => new Promise(resolve => answers.push(fee => resolve({ code: 200, msg: '', result: fee }))))
  const wish = reactive({ withdrawType: 2 as const, symbol: 'USDT', network: 'TRC20', address: 'TQn9', amount: '1' })
  const scope = effectScope()
  const { fee, ask } = scope.run(() => useFee(() => ({ ...wish })))!
  onTestFinished(() => scope.stop())

  // Each change comes 300 ms after the last, within the 500 ms that useFee waits, so 2 and 25 are
  // never asked about.
  for (const amount of ['2', '25', '250']) {
    wish.amount = amount
    await vi.advanceTimersByTimeAsync(300)
  }
  await vi.advanceTimersByTimeAsync(300)
  expect(asked.mock.calls.map(([request]) => request.amount)).toEqual(['250'])

  wish.network = 'ERC20'
  await vi.advanceTimersByTimeAsync(600)
  // This answers the question about TRC20, which the switch to ERC20 has outdated.
  answers[0]?.('1')
  await vi.advanceTimersByTimeAsync(0)
  expect(fee.value).toBeUndefined()
  answers[1]?.('2.5')
  await vi.advanceTimersByTimeAsync(0)
  expect(fee.value).toBe('2.5')

  // The address changes before the answer arrives, so ask gives false.
  const isKnown = ask()
  wish.address = 'TXyz'
  answers[2]?.('2.5')
  expect([await isKnown, fee.value]).toEqual([false, undefined])
})
