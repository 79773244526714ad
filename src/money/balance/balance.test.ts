import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useBalance } from './balance'
import type { AvailableBalance } from './records'

test.each<[string, AvailableBalance | null | undefined, unknown[]]>([
  ['all of it', { balance: '90', availableBalance: '80', maxWithdrawalAmount: '50', precision: 2 }, ['80', '50', 2]],
  ['the balance alone', { balance: 90 }, ['90', '90', 8]],
  ['no figure', { balance: '', availableBalance: '' }, ['0', '0', 8]],
  ['nothing', null, ['0', '0', 8]],
  ['no answer', undefined, [undefined, undefined, 8]],
])('what can be spent, where the platform tells %s', async (_, result, expected) => {
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  vi.spyOn($api, 'symbolAvailableBalance').mockResolvedValue(
    result === undefined ? undefined : { code: 200, msg: '', result },
  )
  const scope = effectScope()
  const { available, most, decimals } = scope.run(() => useBalance('USDT'))!
  await new Promise(resolve => void setTimeout(resolve))
  expect([available.value, most.value, decimals.value]).toEqual(expected)
  scope.stop()
})
