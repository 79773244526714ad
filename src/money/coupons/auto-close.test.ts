import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import { useAutoClose } from './auto-close'

afterEach(() => void vi.useRealTimers())

test('a position counts down in its last ten minutes, leaves at its time, and is asked for a second later', async () => {
  vi.useFakeTimers({ now: 1_000_000 })
  const rows = shallowRef([{ id: 1, end: 1700 }, { id: 2 }, { id: 3, end: 900 }])
  const closed = vi.fn<() => void>()
  const scope = effectScope()
  const { open, timeLeft } = scope.run(() =>
    useAutoClose<{ id: number; end?: number }>({ rows: () => rows.value, closesAt: row => row.end, closed }),
  )!
  const texts = () => open.value.map(row => [row.id, timeLeft(row)])
  const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

  const rest = [2, undefined]
  expect(texts()).toEqual([[1, undefined], rest])
  await wait(100)
  expect(texts()).toEqual([[1, '10:00'], rest])
  await wait(525)
  expect(texts()).toEqual([[1, '01:15'], rest])
  await wait(75)
  expect(texts()).toEqual([rest])
  expect(closed).not.toHaveBeenCalled()
  await wait(1)
  expect(closed).toHaveBeenCalledOnce()
  await wait(60)
  expect(closed).toHaveBeenCalledOnce()
  scope.stop()
})
