import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api, type ApiResponse } from '@/api'
import type { ContractOrder } from './records'
import { useCancelOrder } from './take-back'

test('each order is cancelled once, also while the answer for another one is still to come', async () => {
  setActivePinia(createPinia())
  const answers: ((reply: ApiResponse<null>) => void)[] = []
  const send = vi.spyOn($api, 'cancelOrder').mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  // Some rows have an empty field where others have the number that counts.
  const order = (id: string) => ({ id, Entruid: '', contractId: 1 }) as ContractOrder
  const { run, isBusyWith } = effectScope().run(() => useCancelOrder(() => {}))!
  // Lists make their rows anew meanwhile.
  const runs = ['1', '1', '2'].map(id => run(order(id)))
  expect(send.mock.calls.map(([{ orderIdStr }]) => orderIdStr)).toEqual(['1', '2'])
  for (const answer of answers) answer({ code: 200, msg: '', result: null })
  await Promise.all(runs)
  expect(isBusyWith(order('1'))).toBe(false)
})
