import { createPinia, setActivePinia } from 'pinia'
import { effectScope, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { sessionEnd } from '@/store/session-life'
import { usePriced } from './priced'

test('a figure belongs to its currency and its user, and outlives only a short break of the line', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const coin = ref('USD')
  let isLineUp = true
  const ask = async (unit: string) => (isLineUp ? { code: 200, msg: '', result: `in ${unit}` } : undefined)
  const figure = effectScope().run(() => usePriced(coin, ask))!
  await figure.load()
  expect(figure.value.value).toBe('in USD')

  const late = figure.load()
  coin.value = 'EUR'
  await late
  expect(figure.value.value).toBeUndefined()
  await figure.load()
  expect(figure.value.value).toBe('in EUR')

  isLineUp = false
  await figure.load()
  expect([figure.value.value, figure.hasFailed.value]).toEqual(['in EUR', true])
  vi.advanceTimersByTime(6 * 60_000)
  await figure.load()
  expect(figure.value.value).toBeUndefined()

  isLineUp = true
  await figure.load()
  sessionEnd.call()
  expect(figure.value.value).toBeUndefined()
})
