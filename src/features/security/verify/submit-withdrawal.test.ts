import { beforeEach, expect, test, vi } from 'vitest'
import { $api, type ApiResponse } from '@/api'
import { handOver } from '@/kit/hand-over'
import { createPinia, setActivePinia } from 'pinia'
import { submitWithdrawal } from './submit-withdrawal'

type Answer = ApiResponse<never> | undefined

const draft = { symbol: 'USDT', amount: '250', address: 'TQn9' }
const accepted = { code: 200, msg: '', result: { transactionId: '77' } as never }
const refused = { code: 50000, msg: 'Insufficient balance', result: null as never }
const isAccepted = { state: 'accepted', transactionId: '77' }

/** The platform, which answers each sending when it is told to. */
function platform() {
  const answers: ((answer: Answer) => void)[] = []
  const sent = vi.spyOn($api, 'withdraw').mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  return { sent, answer: (answer: Answer) => answers.shift()?.(answer) }
}

const confirm = (tradePass: string) => handOver.put('withdraw', { ...draft, tradePass }, ['tradePass'])

beforeEach(() => {
  setActivePinia(createPinia())
  confirm('first')
})

test('two checks passed before the answer, the second after another confirmation, send one withdrawal', async () => {
  const { sent, answer } = platform()
  const first = submitWithdrawal()
  confirm('second')
  const second = submitWithdrawal()
  answer(accepted)
  expect(await Promise.all([first, second])).toEqual([isAccepted, isAccepted])
  expect(await submitWithdrawal()).toEqual(isAccepted)
  expect(sent).toHaveBeenCalledExactlyOnceWith({ ...draft, tradePass: 'first' })
  expect(handOver.peek('withdraw')).toEqual({ ...draft, transactionId: '77' })
})

test('without an answer nothing is sent again until the user confirms anew', async () => {
  const { sent, answer } = platform()
  const first = submitWithdrawal()
  answer(undefined)
  expect(await first).toEqual({ state: 'unknown' })
  expect(await submitWithdrawal()).toEqual({ state: 'unknown' })
  expect(sent).toHaveBeenCalledTimes(1)

  confirm('second')
  const again = submitWithdrawal()
  answer(accepted)
  expect(await again).toEqual(isAccepted)
})

test('a refused withdrawal can be sent after the next check', async () => {
  const { sent, answer } = platform()
  const first = submitWithdrawal()
  answer(refused)
  expect(await first).toEqual({ state: 'refused', message: 'Insufficient balance' })
  const again = submitWithdrawal()
  answer(accepted)
  expect(await again).toEqual(isAccepted)
  expect(sent).toHaveBeenCalledTimes(2)
})

test('a late answer leaves a newer withdrawal alone', async () => {
  const { sent, answer } = platform()
  const first = submitWithdrawal()
  handOver.put('withdraw', { ...draft, amount: '10', tradePass: 'other' })
  answer(accepted)
  await first
  const other = submitWithdrawal()
  answer({ ...accepted, result: { transactionId: '78' } as never })
  expect(await other).toEqual({ state: 'accepted', transactionId: '78' })
  expect(sent).toHaveBeenCalledTimes(2)
})

test('a draft of an earlier run is not sent', async () => {
  handOver.invalidate()
  expect(await submitWithdrawal()).toEqual({ state: 'missing' })
})
