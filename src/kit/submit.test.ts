import { expect, test, vi } from 'vitest'
import { createApp, effectScope } from 'vue'
import type { ApiResponse } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentToast, hideToast } from '@/host/toast'
import { useRequest } from './request'
import { useSubmit } from './submit'

type Answer = ApiResponse | undefined

/** An order that is answered when the test says so. */
function openForm() {
  pages.define([{ path: 'form' }, { path: 'other' }], 'form')
  pages.relaunch('form')
  const page = pages.top()!
  page.mounted()
  const scope = effectScope()
  const sent: { resolve(answer: Answer): void; reject(fault: Error): void }[] = []
  const send = (_amount: string) => new Promise<Answer>((resolve, reject) => sent.push({ resolve, reject }))
  const [onUnknown, done] = [vi.fn(), vi.fn()]
  const app = createApp({}).provide(pageKey, page)
  const { busy, run } = app.runWithContext(() => scope.run(() => useSubmit(send, { onUnknown, done }))!)
  return { busy, run, sent, onUnknown, done, leave: () => scope.stop() }
}

const accepted = { code: 200, msg: '', result: null }
const refused = { code: 7777, msg: 'Not enough money', result: null }
const soon = () => new Promise(resolve => setTimeout(resolve))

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

test('who has waited for ten seconds is told once, and can order anew; then only the new order counts', async () => {
  vi.useFakeTimers()
  const { busy, run, sent, onUnknown, done } = openForm()
  void run('10')
  await vi.advanceTimersByTimeAsync(10_000)
  expect([busy.value, onUnknown.mock.calls]).toEqual([false, [['10']]])
  void run('20')
  sent[0]!.resolve(accepted)
  await vi.advanceTimersByTimeAsync(1)
  expect([busy.value, done.mock.calls]).toEqual([true, []])

  await vi.advanceTimersByTimeAsync(10_000)
  sent[1]!.resolve(accepted)
  await vi.advanceTimersByTimeAsync(1)
  vi.useRealTimers()
  expect([onUnknown.mock.calls.length, done.mock.calls]).toEqual([2, [[accepted, '20']]])
})

test.each([accepted, undefined])('who has left the page is not led anywhere by its answer %j', async answer => {
  const { run, sent, onUnknown, done, leave } = openForm()
  const order = run('10')
  leave()
  sent[0]!.resolve(answer)
  expect(await order).toBeUndefined()
  expect([onUnknown, done].flatMap(({ mock }) => mock.calls)).toEqual([])
})

test('who has opened another page meanwhile is led on when they are back', async () => {
  const { run, sent, done } = openForm()
  void run('10')
  pages.open('other')
  sent[0]!.resolve(accepted)
  await soon()
  expect(done).not.toHaveBeenCalled()
  pages.close()
  await soon()
  expect(done.mock.calls).toEqual([[accepted, '10']])
})

test('what follows from an answer ends before another tap counts, and may itself send anew', async () => {
  const { busy, run, sent, done } = openForm()
  let end = () => {}
  done.mockReturnValueOnce(new Promise<void>(resolve => (end = resolve)))
  const first = run('10')
  sent[0]!.resolve(accepted)
  await soon()
  await run('10')
  expect([sent.length, busy.value]).toEqual([1, true])
  end()
  await first
  expect(busy.value).toBe(false)

  done.mockImplementationOnce(() => void run('30'))
  const second = run('20')
  sent[1]!.resolve(accepted)
  await second
  expect([sent.length, busy.value]).toEqual([3, true])
})

test('an answer to another login is nobody’s', async () => {
  storage.set('token', 'Lin')
  const { run, sent, onUnknown, done } = openForm()
  const [first, second] = [run('10'), openForm()]
  const lost = second.run('20')
  storage.set('token', 'Mara')
  sent[0]!.resolve(accepted)
  second.sent[0]!.resolve(undefined)
  await Promise.all([first, lost])
  expect([done, onUnknown, second.onUnknown].flatMap(({ mock }) => mock.calls)).toEqual([])
})

test('a request whose answer is thrown away can not say that it is unknown', () => {
  // @ts-expect-error It would call every outcome unknown.
  effectScope().run(() => useSubmit(async () => {}, { onUnknown: () => {} }))
})

test.each([
  ['accepted', accepted, ['done']],
  ['refused with a reason', refused, ['Not enough money']],
  ['lost', undefined, ['ct.outcomeUnknown']],
  ['not sent at all', null, []],
])('what the user hears of a request that was %s', async (_, reply, heard) => {
  hideToast()
  const done = vi.fn()
  const { run } = effectScope().run(() => useRequest(async () => reply, { done }))!
  await run()
  expect([
    ...(done.mock.calls.length ? ['done'] : []),
    ...(currentToast.value ? [currentToast.value.text] : []),
  ]).toEqual(heard)
})
