import { computed } from 'vue'
import { $api, type ApiResponse, rowsOf } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useDeadline } from '@/kit/deadline'
import { useLoaded } from '@/kit/loaded'
import { refusalText, showRefusal } from '@/kit/refusal'
import { useRequest } from '@/kit/request'
import type { C2CTradeOrder } from '../records'
import { clockText, deadlineOf, stageOf } from './order'

const isUnderWay = (order: C2CTradeOrder) => ['unpaid', 'paid'].includes(stageOf(order))

/** One order, always as the platform tells it: only its number comes from elsewhere. */
export function useTrade(orderNo: string) {
  const record = useLoaded(
    async (_, options) => {
      const reply = await $api.c2corderlist({ orderId: orderNo }, options)
      // Nobody's order vanishes: somebody may be paying by what stands here.
      return order.value && reply?.code === 200 && !rowsOf(reply.result).length ? undefined : reply
    },
    { every: page => rowsOf(page).some(isUnderWay) && 5000 },
  )
  const order = computed((): C2CTradeOrder | undefined => rowsOf(record.answer.value)[0])
  /** Why the platform gives no such order. */
  const refusal = computed(() => {
    if (record.refusal.value) return refusalText(record.refusal.value, t('c2c.noSuchOrder'))
    return record.answer.value && !order.value ? t('c2c.noSuchOrder') : ''
  })
  const { seconds, isOver } = useDeadline(() => order.value && deadlineOf(order.value))
  return {
    ...record,
    order,
    refusal,
    /** What is left of the time to pay, or to release the coins. That it is over ends nothing: the platform does. */
    timeLeft: computed(() => clockText(seconds.value)),
    isTimeOver: isOver,
  }
}

export type Trade = ReturnType<typeof useTrade>

/**
 * Something that changes the order: sent once, with what `run` was given, such as the PIN. Whatever the answer, the order is
 * read anew or left by `done`.
 */
export function useStep(
  send: (...given: string[]) => Promise<ApiResponse | undefined>,
  load: () => unknown,
  done = load,
) {
  return useRequest(send, {
    done,
    refused(reply) {
      showRefusal(reply)
      return load()
    },
    unknown() {
      showToast(t('ct.outcomeUnknown'), { icon: 'error' })
      return load()
    },
  })
}
