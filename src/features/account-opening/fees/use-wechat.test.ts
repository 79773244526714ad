/*
 * Checks with a mocked platform call that useWechat shows and records a code only for the bill
 * that is due when the answer comes.
 */
import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api, type ApiResponse, type Gives } from '@/api'
import { startSession } from '@/store/session-life'
import { drawnOrders } from './drawn-orders'
import { useWechat } from './use-wechat'

test('a code that was still to come when its popup was closed is never shown for another amount', async () => {
  setActivePinia(createPinia())
  startSession(`head.${btoa(JSON.stringify({ uid: '1' }))}.`)
  // The replies are held back here, so the test decides when each call is answered.
  const answers: ((reply: ApiResponse<Gives<'wxPayCall'>>) => void)[] = []
  vi.spyOn($api, 'wxPayCall').mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  const bill = { symbol: 'USD', isCompany: 0, amount: '211.5' } as const
  let due: typeof bill & { coupon?: string } = bill
  const wechat = effectScope().run(() => useWechat(() => due, { paid: vi.fn(), refused: vi.fn() }))!
  // Waits a tick, since the watcher on `isOpen` runs later: opened and closed within one tick, it
  // would see no change.
  const open = async (isOpen: boolean) => {
    wechat.isOpen.value = isOpen
    await nextTick()
  }
  // Answers the newest call that is waiting, then lets the promise callbacks run before the code
  // is read.
  const show = async (orderNo: string) => {
    answers.pop()?.({ code: 200, msg: '', result: { orderNo, payUrl: orderNo } })
    await new Promise(resolve => void setTimeout(resolve))
    return wechat.code.value?.url
  }
  await open(true)
  await open(false)
  due = { ...bill, coupon: 'WELCOME10' }
  await open(true)
  // W1 answers the bill without the coupon, so it is dropped and a new call goes out; W2 answers
  // that one.
  expect([await show('W1'), await show('W2')]).toEqual([undefined, 'W2'])
  expect(drawnOrders.list().map(({ orderNo }) => orderNo)).toEqual(['W2'])
})
