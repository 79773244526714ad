/*
 * Takes one `usePriced` figure through a price change, a change of currency and a break of the
 * line, all on a faked clock. The steps build on each other, since `price` and `coin` carry over.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { useSession } from '@/store/session'
import { usePriced } from './priced'

test('a figure belongs to its currency, follows the prices, and outlives only a short break of the line', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  const coin = ref('USD')
  let price: number | undefined = 1
  const ask = async (unit: string) => (price ? { code: 200, msg: '', result: `${price} ${unit}` } : undefined)
  const figure = effectScope().run(() => usePriced(coin, ask))!
  await vi.advanceTimersByTimeAsync(0)
  expect(figure.value.value).toBe('1 USD')
  price = 2
  await vi.advanceTimersByTimeAsync(10_000)
  expect(figure.value.value).toBe('2 USD')

  coin.value = 'EUR'
  // Read before the next tick, so the old currency's value must vanish at once and not only when
  // the new answer comes.
  expect(figure.value.value).toBeUndefined()
  await nextTick()
  await vi.advanceTimersByTimeAsync(0)
  expect(figure.value.value).toBe('2 EUR')

  price = undefined
  // A minute without answers is within the five that a value holds; the further five minutes go
  // beyond them.
  await vi.advanceTimersByTimeAsync(60_000)
  expect([figure.value.value, figure.hasFailed.value]).toEqual(['2 EUR', true])
  await vi.advanceTimersByTimeAsync(5 * 60_000)
  expect(figure.value.value).toBeUndefined()
  vi.useRealTimers()
})
