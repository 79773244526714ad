import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import type { ApiResponse } from '@/api'
import { useSession } from '@/store/session'
import { startSession } from '@/store/session-life'
import { useLoaded } from './loaded'

type Answer = ApiResponse<string> | undefined
const found = (result: string): Answer => ({ code: 200, msg: '', result })
const busy: Answer = { code: 9999, msg: 'Too many requests', result: '' }

beforeEach(() => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

/** A page that asks about a coin; the test answers when it likes. */
function openPage(options: { holds?: number } = {}) {
  const coin = ref<string | undefined>('BTC')
  const asked: { coin: string; answer(reply: Answer): Promise<void> }[] = []
  const ask = (coin: string) =>
    new Promise<Answer>(resolve => {
      asked.push({ coin, answer: reply => (resolve(reply), vi.advanceTimersByTimeAsync(0).then(() => {})) })
    })
  const scope = effectScope()
  const loaded = scope.run(() => useLoaded(ask, { ...options, of: () => coin.value }))!
  const says = () => [loaded.state.value, loaded.answer.value]
  return { coin, asked, loaded, says, leave: () => scope.stop() }
}

test('another coin’s answer is unknown at once, and comes too late when it comes', async () => {
  const { coin, asked, says } = openPage()
  await asked[0]!.answer(found('a bitcoin'))
  expect(says()).toEqual(['ready', 'a bitcoin'])
  coin.value = 'ETH'
  expect(says()[1]).toBeUndefined()
  await nextTick()
  coin.value = 'SOL'
  await nextTick()
  await asked[2]!.answer(found('a sol'))
  await asked[1]!.answer(found('an ether'))
  expect(says()).toEqual(['ready', 'a sol'])
  coin.value = undefined
  await nextTick()
  expect([says(), asked.length]).toEqual([['idle', undefined], 3])
})

test('a failure reads as one, is tried again by itself, and takes nothing away that was known', async () => {
  const { asked, loaded, says } = openPage()
  await asked[0]!.answer(busy)
  expect([says(), loaded.refusal.value]).toEqual([['failed', undefined], busy])
  await vi.advanceTimersByTimeAsync(2000)
  expect(asked).toHaveLength(2)
  await asked[1]!.answer(found('a bitcoin'))
  expect(says()).toEqual(['ready', 'a bitcoin'])
  void loaded.load()
  await asked[2]!.answer(undefined)
  expect([says(), loaded.hasFailed.value]).toEqual([['ready', 'a bitcoin'], true])
})

test('who waits for long reads that it has failed, and still gets an answer that comes late', async () => {
  const { asked, says } = openPage()
  expect(says()[0]).toBe('loading')
  await vi.advanceTimersByTimeAsync(10_000)
  expect([says()[0], asked.length]).toEqual(['failed', 1])
  await asked[0]!.answer(found('a bitcoin'))
  expect(says()).toEqual(['ready', 'a bitcoin'])
})

test('who signs in over another reads nothing of theirs', async () => {
  const { asked, says } = openPage()
  await asked[0]!.answer(found('Lin’s bitcoin'))
  startSession('another-login')
  expect(says()[1]).toBeUndefined()
  await nextTick()
  await asked[1]!.answer(found('Mara’s bitcoin'))
  expect([says(), asked.length]).toEqual([['ready', 'Mara’s bitcoin'], 2])
})

test('nobody asks for a visitor, nor after the page is gone', async () => {
  useSession().changeIsLogin(false)
  const { asked, says, leave } = openPage()
  expect([says(), asked.length]).toEqual([['idle', undefined], 0])
  useSession().changeIsLogin(true)
  await nextTick()
  expect(asked).toHaveLength(1)
  await asked[0]!.answer(busy)
  leave()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked).toHaveLength(1)
})

test('when the line is back, a question that is late by now is asked anew', async () => {
  const { asked, says } = openPage()
  dispatchEvent(new Event('online'))
  expect(asked).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(10_000)
  dispatchEvent(new Event('online'))
  await asked[1]!.answer(found('a bitcoin'))
  expect(says()).toEqual(['ready', 'a bitcoin'])
})

test('what holds for a time only is unknown after it, unless it was told anew', async () => {
  const { asked, loaded, says } = openPage({ holds: 60_000 })
  await asked[0]!.answer(found('96,000'))
  await vi.advanceTimersByTimeAsync(40_000)
  void loaded.load()
  await asked[1]!.answer(found('95,000'))
  await vi.advanceTimersByTimeAsync(40_000)
  expect(says()).toEqual(['ready', '95,000'])
  void loaded.load()
  await asked[2]!.answer(undefined)
  await vi.advanceTimersByTimeAsync(20_001)
  expect(says()).toEqual(['failed', undefined])
})

test('a phone that has slept shows nothing that was told before, nor what was asked then and comes now', async () => {
  const { asked, loaded, says } = openPage({ holds: 60_000 })
  await asked[0]!.answer(found('96,000'))
  void loaded.load()
  vi.setSystemTime(Date.now() + 3_600_000)
  await vi.advanceTimersByTimeAsync(250)
  expect(says()).toEqual(['loading', undefined])
  await asked[1]!.answer(found('95,000'))
  expect(says()).toEqual(['failed', undefined])
  await vi.advanceTimersByTimeAsync(2000)
  await asked[2]!.answer(found('91,000'))
  expect(says()).toEqual(['ready', '91,000'])
})
