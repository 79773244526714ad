import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { startSession } from '@/store/session-life'
import { drawnOrders } from '../fees/drawn-orders'
import { clearRefused } from './clear-refused'

const answer = <Result>(result: Result) => ({ code: 200, msg: '', result })

test.each([
  ['is forgotten when the refused application has used what was paid', 4, false, 0],
  ['stays when a fee is still unused', 4, true, 1],
  ['stays when the application was cleared before it was drawn', 0, false, 1],
])('who applies again: a code for WeChat %s', async (_, status, hasPaid, left) => {
  setActivePinia(createPinia())
  startSession(`head.${btoa(JSON.stringify({ uid: '1' }))}.`)
  vi.spyOn($api, 'applicationStatus').mockResolvedValue(answer({ status, asset: 'USD', type: 0 }))
  vi.spyOn($api, 'checkApplicationCommission').mockResolvedValue(answer(hasPaid))
  vi.spyOn($api, 'clearOpenCustomerInfo').mockResolvedValue(answer(null))
  drawnOrders.forget()
  drawnOrders.add('W1', { symbol: 'USD', isCompany: 0 })
  expect((await clearRefused())?.code).toBe(200)
  expect(drawnOrders.list()).toHaveLength(left)
})
