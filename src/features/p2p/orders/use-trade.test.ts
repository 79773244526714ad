import { createPinia, setActivePinia } from 'pinia'
import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api, type PagedResult } from '@/api'
import { useSession } from '@/store/session'
import type { C2CTradeOrder } from '../records'
import { useTrade } from './use-trade'

test('an order stays on screen when one answer comes without it: somebody may be paying', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  const page = (data: object[]) => ({ code: 200, msg: '', result: { data } as PagedResult<C2CTradeOrder> })
  const ask = vi.spyOn($api, 'c2corderlist').mockResolvedValue(page([{ orderNo: 'P1', status: 0 }]))
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  const { order, refusal } = scope.run(() => useTrade('P1'))!
  await vi.advanceTimersByTimeAsync(0)
  ask.mockResolvedValue(page([]))
  await vi.advanceTimersByTimeAsync(5000)
  expect([ask.mock.calls.length, order.value?.orderNo, refusal.value]).toEqual([2, 'P1', ''])
  ask.mockResolvedValue(page([{ orderNo: 'P1', status: 2 }]))
  await vi.advanceTimersByTimeAsync(5000)
  expect(order.value?.status).toBe(2)
})
