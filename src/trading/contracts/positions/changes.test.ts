import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { useContract } from '@/market/contracts/contract'
import { onPositionsChange } from './changes'

afterEach(() => void vi.useRealTimers())

test('a burst of changes loads positions at once and after the last of them, not for each', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const load = vi.fn<() => void>()
  const scope = effectScope()
  scope.run(() => onPositionsChange(load))
  const change = async () => {
    useContract().positions = {}
    await nextTick()
  }
  await change()
  expect(load).toHaveBeenCalledTimes(1)
  for (let part = 0; part < 20; part++) {
    await change()
    vi.advanceTimersByTime(20)
  }
  expect(load).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(10_000)
  expect(load).toHaveBeenCalledTimes(2)
  scope.stop()
})
