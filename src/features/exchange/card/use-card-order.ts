import { ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { useLoaded } from '@/kit/loaded'
import { canReturnTo, comeBack, followedOrder, forgetOrder, markPaid, wasPaid } from './checkout'
import { type Stage, stageOf } from './purchase'
import type { CardOrderInfo } from './records'

/**
 * Asks how a card order stands after every way back from the provider's page, also when the app was closed meanwhile.
 * `given` is the order that the page was opened for.
 */
export function useCardOrder(given?: string) {
  const order = shallowRef<CardOrderInfo>()
  const orderId = ref('')
  const stage = ref<Stage>('unpaid')
  /** The order that is asked about; none once its end is known. */
  const wanted = ref<string>()
  /** The user is being told how it stands. */
  const isTold = ref(false)
  /** What the user has read already, and orders that need no question any more. */
  let lastWords = ''
  const ended = new Set<string>()

  function tell(id: string, info: CardOrderInfo | null): void {
    // Without a state nothing new is known of an order that was paid.
    if (!info?.status && wasPaid(id)) return
    const found = stageOf(info?.status, wasPaid(id))
    if (found === 'unpaid' && !canReturnTo(id)) return
    orderId.value = id
    order.value = info ?? undefined
    stage.value = found
    if (found !== 'unpaid') markPaid(id)
    if (found === 'complete') end()
    const words = `${id} ${found}`
    if (words !== lastWords) isTold.value = true
    lastWords = words
  }

  const found = useLoaded(
    async (orderId, options) => {
      const reply = await $api.selectOrderBaseInfo({ orderId }, options)
      return reply && { ...reply, result: { orderId, info: reply.result } }
    },
    { of: () => wanted.value, every: () => isTold.value && 3000 },
  )
  watch(found.answer, answer => answer && tell(answer.orderId, answer.info), { flush: 'sync' })

  /** For an order that is complete or given up, or whose user has read that it stopped. */
  function end(): void {
    ended.add(orderId.value)
    forgetOrder(orderId.value)
    wanted.value = undefined
  }

  function follow(): void {
    const id = followedOrder()?.orderId ?? given
    wanted.value = id && !ended.has(id) ? id : undefined
  }

  function goOn(): void {
    if (stage.value === 'stopped') end()
    // There may be news of an earlier one.
    follow()
  }
  watch(isTold, isOpen => isOpen || goOn(), { flush: 'sync' })

  onPageShow(() => {
    comeBack()
    follow()
  })

  return { order, orderId, stage, hasFailed: found.hasFailed, isTold, giveUp: end }
}
