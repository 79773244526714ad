import { computed, ref, shallowRef } from 'vue'
import { $api, type ApiResponse, rowsOf } from '@/api'
import { onPageShow } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { onNetworkBack, onNotice } from '@/kit/catch-up'
import { useDeadline } from '@/kit/deadline'
import { useLatest } from '@/kit/latest'
import { refusalText, showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import { forThisLogin } from '@/store/session'
import type { C2CTradeOrder } from '../records'
import { clockText, deadlineOf, stageOf } from './order'

/** One order, always as the platform tells it: only its number comes from elsewhere. */
export function useTrade(orderNo: string) {
  const order = shallowRef<C2CTradeOrder>()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  /** Why the platform gives no such order. */
  const refusal = ref('')
  const latest = useLatest()

  async function load(isQuiet = false): Promise<void> {
    if (!order.value) state.value = 'loading'
    const found = await latest(forThisLogin($api.c2corderlist({ orderId: orderNo }, { isQuiet })))
    if (!found) return
    const { answer } = found
    const row = answer?.code === 200 ? rowsOf(answer.result)[0] : undefined
    if (row) order.value = row
    else if (answer) refusal.value = refusalText(answer, t('c2c.noSuchOrder'))
    state.value = order.value ? 'ready' : 'failed'
  }
  const isUnderWay = () => order.value && ['unpaid', 'paid'].includes(stageOf(order.value))
  onPageShow(() => load())
  onNotice(() => load(true))
  onNetworkBack(() => load(true))
  useRepeated(() => isUnderWay() && load(true), 5000)

  const { seconds, isOver } = useDeadline(() => order.value && deadlineOf(order.value))
  return {
    order,
    state,
    refusal,
    load,
    /** What is left of the time to pay, or to release the coins. That it is over ends nothing: the platform does. */
    timeLeft: computed(() => clockText(seconds.value)),
    isTimeOver: isOver,
  }
}

export type Trade = ReturnType<typeof useTrade>

/** Something that changes the order: sent once, and whatever the answer, the order is read anew. */
export function useStep(send: () => Promise<ApiResponse | undefined>, settled: () => unknown) {
  const request = useSubmit(send, {
    onUnknown() {
      showToast(t('c2c.unknownOutcome'), { icon: 'error' })
      void settled()
    },
  })
  async function run(): Promise<boolean> {
    const reply = await request.run()
    if (!reply) return false
    if (reply.code !== 200) showRefusal(reply)
    await settled()
    return reply.code === 200
  }
  return { busy: request.busy, run }
}
