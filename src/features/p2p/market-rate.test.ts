/*
 * Checks that an offer's price is compared with the platform's rate only where that rate is
 * positive and in the right currency.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useMarketRate } from './market-rate'
import { priceLoss } from './price-loss'

test.each([
  ['a price far from it is told', { CNY: 7.2 }, '90'],
  ['a price of nothing is none', { CNY: 0 }, undefined],
  ['another currency’s is none', { CAD: 1.4 }, undefined],
])('holds offers against the platform’s own rate: %s', async (_, result, loss) => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  vi.spyOn($api, 'exchangeRate').mockResolvedValue({ code: 200, msg: '', result: { result } })
  // The composable needs an effect scope outside a component; stopping it ends its effects.
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  const rate = scope.run(() => useMarketRate('USDT', 'CNY'))!
  // Advancing by 0 lets the mocked answer arrive.
  await vi.advanceTimersByTimeAsync(0)
  // 0.72 is 90 percent below 7.2.
  expect(priceLoss(true, '0.72', rate.value)).toBe(loss)
})
