import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import type { ApiResponse } from '@/api'
import { useSubmit } from './submit'

type Answer = ApiResponse | undefined

/** An order that is answered when the test says so. */
function openForm() {
  const scope = effectScope()
  const sent: { resolve(answer: Answer): void; reject(fault: Error): void }[] = []
  const send = (_amount: string) => new Promise<Answer>((resolve, reject) => sent.push({ resolve, reject }))
  const onUnknown = vi.fn()
  const { busy, run } = scope.run(() => useSubmit(send, { onUnknown }))!
  return { busy, run, sent, onUnknown, leave: () => scope.stop() }
}

const accepted = { code: 200, msg: '', result: null }
const refused = { code: 7777, msg: 'Not enough money', result: null }

test('taps while the first order is under way order nothing', async () => {
  const { busy, run, sent, onUnknown } = openForm()
  const first = run('10')
  expect(await run('10')).toBeUndefined()
  expect([sent.length, busy.value]).toEqual([1, true])
  sent[0]!.resolve(refused)
  expect(await first).toEqual(refused)
  expect(busy.value).toBe(false)
  void run('10')
  expect(sent).toHaveLength(2)
  expect(onUnknown).not.toHaveBeenCalled()
})

test('an order without an answer, or with one that nobody can read, has an unknown outcome', async () => {
  const { busy, run, sent, onUnknown } = openForm()
  const lost = run('10')
  sent[0]!.resolve(undefined)
  await lost
  expect(onUnknown).toHaveBeenCalledTimes(1)
  const unreadable = run('10')
  sent[1]!.reject(new TypeError('result is null'))
  await expect(unreadable).rejects.toThrow()
  expect(onUnknown).toHaveBeenCalledTimes(2)
  expect([sent.length, busy.value]).toEqual([2, false])
})

test.each([accepted, undefined])('who has left the page is not led anywhere by its answer %j', async answer => {
  const { run, sent, onUnknown, leave } = openForm()
  const order = run('10')
  leave()
  sent[0]!.resolve(answer)
  expect(await order).toBeUndefined()
  expect(onUnknown).not.toHaveBeenCalled()
})

test('a request whose answer is thrown away can not say that it is unknown', () => {
  // @ts-expect-error It would call every outcome unknown.
  effectScope().run(() => useSubmit(async () => {}, { onUnknown: () => {} }))
})
