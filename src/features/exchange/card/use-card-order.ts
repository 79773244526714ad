import { computed, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { forThisLogin } from '@/store/session'
import { canReturnTo, comeBack, followedOrder, forgetAddress, forgetOrder } from './checkout'
import { stageOf } from './purchase'
import type { CardOrderInfo } from './records'

/**
 * Asks how a card order stands after every way back from the provider's page, also when the app was closed meanwhile.
 * `given` is the order that the page was opened for.
 */
export function useCardOrder(given?: string) {
  const order = shallowRef<CardOrderInfo>()
  const orderId = ref('')
  const hasFailed = ref(false)
  /** The user is being told how it stands. */
  const isTold = ref(false)
  const latest = useLatest()
  /** What the user has read already, and orders that need no question any more. */
  let lastWords = ''
  const ended = new Set<string>()

  const stage = computed(() => stageOf(order.value?.status))

  function tell(id: string, info: CardOrderInfo | null): void {
    const found = stageOf(info?.status)
    if (found === 'unpaid' && !canReturnTo(id)) return
    orderId.value = id
    order.value = info ?? undefined
    if (found !== 'unpaid') forgetAddress(id)
    if (found === 'complete') end()
    const words = `${id} ${found}`
    if (words !== lastWords) isTold.value = true
    lastWords = words
  }

  async function ask(): Promise<void> {
    comeBack()
    const id = followedOrder()?.orderId ?? given
    if (!id || ended.has(id)) return
    const reply = await latest(forThisLogin($api.selectOrderBaseInfo({ orderId: id }, { isQuiet: true })))
    if (!reply) return
    hasFailed.value = reply.answer?.code !== 200
    if (reply.answer?.code === 200) tell(id, reply.answer.result)
  }

  /** For an order that is complete or given up. */
  function end(): void {
    ended.add(orderId.value)
    forgetOrder(orderId.value)
  }

  onPageShow(ask)
  const isOpen = () => hasFailed.value || (isTold.value && stage.value !== 'complete')
  useRepeated(() => isOpen() && ask(), 3000)

  return { order, orderId, stage, hasFailed, isTold, giveUp: end }
}
