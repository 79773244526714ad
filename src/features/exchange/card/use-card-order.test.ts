/*
 * Checks what `useCardOrder` tells of an order already marked as paid, depending on the status
 * that the mocked request returns.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { markPaid } from './checkout'
import type { CardOrderInfo } from './records'
import { useCardOrder } from './use-card-order'

vi.mock('@/host/page', () => ({
  pageKey: Symbol(),
  usePage: () => ({ isShown: true }),
  // Runs the callback at once, so the order is followed during setup, without a real page event.
  onPageShow: (show: () => void) => show(),
}))

// An unknown status means stopped, while an empty one or no order leaves the user untold.
test.each([
  [{ status: 'refunded' }, 'stopped'],
  [{ status: '' }, undefined],
  [null, undefined],
])('of an order that was paid, %j tells %s', async (info, told) => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  markPaid('7')
  vi.spyOn($api, 'selectOrderBaseInfo').mockResolvedValue({ code: 200, msg: '', result: info as CardOrderInfo | null })
  const page = effectScope()
  const { isTold, stage } = page.run(() => useCardOrder())!
  // Lets the pending promises settle before the outcome is read.
  await new Promise(resolve => void setTimeout(resolve))
  expect(isTold.value ? stage.value : undefined).toBe(told)
  page.stop()
})
