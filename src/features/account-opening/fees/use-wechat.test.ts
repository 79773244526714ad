import { createPinia, setActivePinia } from 'pinia'
import { effectScope, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api, type Gives } from '@/api'
import { startSession } from '@/store/session-life'
import { drawnOrders } from './drawn-orders'
import { useWechat } from './use-wechat'

test('a code that was still to come when its popup was closed is never shown for another amount', async () => {
  setActivePinia(createPinia())
  startSession(`head.${btoa(JSON.stringify({ uid: '1' }))}.`)
  let answer = (_: { orderNo: string }) => {}
  vi.spyOn($api, 'wxPayCall').mockImplementation(
    () =>
      new Promise(resolve => {
        answer = ({ orderNo }) => {
          const result: Gives<'wxPayCall'> = { orderNo, payUrl: orderNo }
          resolve({ code: 200, msg: '', result })
        }
      }),
  )
  const bill = { symbol: 'USD', isCompany: 0, amount: '211.5' } as const
  let due: typeof bill & { coupon?: string } = bill
  const wechat = effectScope().run(() => useWechat(() => due, { paid: vi.fn(), refused: vi.fn() }))!
  const open = async (isOpen: boolean) => {
    wechat.isOpen.value = isOpen
    await nextTick()
  }
  const show = async (orderNo: string) => {
    answer({ orderNo })
    await new Promise(resolve => void setTimeout(resolve))
    return wechat.code.value?.url
  }
  await open(true)
  await open(false)
  due = { ...bill, coupon: 'WELCOME10' }
  await open(true)
  expect([await show('W1'), await show('W2')]).toEqual([undefined, 'W2'])
  expect(drawnOrders.list().map(({ orderNo }) => orderNo)).toEqual(['W2'])
})
