import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { useBank } from '@/store/bank'
import { startSession } from '@/store/session-life'
import { drawnOrders } from './fees/drawn-orders'
import { useSending } from './sending'

const answer = <Result>(result: Result) => ({ code: 200, msg: '', result })
const signIn = (uid: string) => startSession(`head.${btoa(JSON.stringify({ uid }))}.`)

test.each([
  ['counts for who has sent it', 'lin', 1, 0],
  ['changes nothing for who has signed in meanwhile', 'noor', undefined, 1],
])('an application that arrives %s', async (_, reader, status, drawn) => {
  setActivePinia(createPinia())
  signIn('lin')
  vi.spyOn($api, 'applicationStatus').mockResolvedValue(answer({ status: 0, asset: 'USD', type: 0 }))
  vi.spyOn($api, 'checkApplicationCommission').mockResolvedValue(answer(true))
  let arrive = () => {}
  const sent = new Promise<void>(resolve => (arrive = resolve))
  const send = vi.fn(() => sent.then(() => answer(null)))
  const part = { isThere: () => false, becomes: () => ({ status: 1 }), draftNames: [], done: vi.fn() }
  const running = effectScope()
    .run(() => useSending(send, part))!
    .run()
  await vi.waitUntil(() => send.mock.calls.length)
  if (reader !== 'lin') signIn(reader)
  drawnOrders.add('W1', { symbol: 'USD', isCompany: 0 })
  arrive()
  await running
  expect([useBank().accepted?.application.status, drawnOrders.list().length]).toEqual([status, drawn])
})
