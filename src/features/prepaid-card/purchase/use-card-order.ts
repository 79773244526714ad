import { onScopeDispose, ref, shallowRef } from 'vue'
import { showToast } from '@/host/toast'
import { currentLocale, t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { useSubmit } from '@/kit/submit'
import { sessionEnd } from '@/store/session-life'
import {
  buyer,
  type CardWish,
  claimOrders,
  isUnpaid,
  type OpenOrder,
  ownOrders,
  type Step,
  storeOrder,
} from '../orders'
import { cards } from '../service'
import { dollars, isWechatProblem } from './fees'

const steps: Record<string, Step | undefined> = {
  paid: 'email',
  email_submitted: 'making',
  card_sent: 'done',
  expired: 'expired',
}

/** Buys cards. An order stays on the phone until its card was sent, or its buyer removes it. */
export function useCardOrder() {
  claimOrders()
  const open = shallowRef(ownOrders())
  /** The one on the sheet. */
  const order = shallowRef<OpenOrder>()
  const isShown = ref(false)
  const findOpen = (orderNo: string) => open.value.find(known => known.orderNo === orderNo)

  onScopeDispose(
    sessionEnd.add(() => {
      isShown.value = false
      order.value = undefined
      open.value = ownOrders()
    }),
  )

  function show(wanted: OpenOrder): void {
    if (wanted.uid !== buyer()) return
    order.value = wanted
    isShown.value = true
  }

  function keep(next: OpenOrder): void {
    storeOrder(next, next.step !== 'done')
    open.value = ownOrders()
    if (order.value?.orderNo === next.orderNo) order.value = next
  }

  /** Asks where the card is to be sent, unless the buyer is busy with another order. */
  function tellPaid(paid: OpenOrder): void {
    if (isShown.value && order.value?.orderNo !== paid.orderNo) {
      showToast(t('prepaidCard.otherPaid', { value: dollars(paid.wish.value) }))
    } else show(paid)
  }

  const buy = useSubmit(
    async (wish: CardWish) => {
      const { value, payWith, coin, chain } = wish
      const made = { wish, uid: buyer() }
      const means = payWith === 'crypto' ? { coin, chain } : {}
      const lang = currentLocale() === 'en' ? 'en' : 'zh'
      const outcome = await cards.order({ faceValue: Number(value), paymentMethod: payWith, lang, ...means })
      if ('lost' in outcome) return undefined
      if ('refused' in outcome) {
        if (payWith === 'wechat' && isWechatProblem(outcome.refused)) show({ ...made, orderNo: '', step: 'support' })
        else return (showToast(outcome.refused || t('prepaidCard.createOrderError')), null)
      } else {
        const { wechatManualFallback, qrCodeUrl } = outcome.result
        const needsSupport = payWith === 'wechat' && (wechatManualFallback || !qrCodeUrl)
        const order: OpenOrder = { ...made, ...outcome.result, step: needsSupport ? 'support' : 'paying' }
        if (order.orderNo) keep(order)
        show(order)
      }
      return true
    },
    { onUnknown: () => showToast(t('prepaidCard.networkError')) },
  )

  /**
   * Asks how an order stands, also one whose email was sent without an answer: the service knows whether it came. Tells
   * whether there was an answer.
   */
  async function follow(asked: OpenOrder): Promise<boolean> {
    const outcome = await cards.status(asked.orderNo)
    const step = 'result' in outcome ? steps[outcome.result.status] : undefined
    if (step && step !== asked.step && findOpen(asked.orderNo)?.step === asked.step) {
      const next = { ...asked, step }
      keep(next)
      if (step === 'email') tellPaid(next)
    }
    return !('lost' in outcome)
  }
  async function followAll(isExpired: boolean) {
    await Promise.all(open.value.filter(({ step }) => (step === 'expired') === isExpired).map(follow))
    return { code: 200, msg: '', result: true }
  }
  useLoaded(() => followAll(false), { visitors: true, every: 3000 })
  // One that ran out may have been paid a little late.
  useLoaded(() => followAll(true), { visitors: true, every: 30_000 })

  /** Only when the buyer says so, for by its number alone is a payment found again; and never once it is paid. */
  const remove = useSubmit(
    async ({ orderNo }: OpenOrder) => {
      open.value = ownOrders()
      const kept = findOpen(orderNo)
      if (kept && isUnpaid(kept) && !(await follow(kept))) return undefined
      const now = findOpen(orderNo)
      if (now && !isUnpaid(now)) {
        order.value = now
        showToast(t('prepaidCard.isPaid'))
      } else if (now) {
        storeOrder(now, false)
        open.value = ownOrders()
        isShown.value = false
      }
      return null
    },
    { onUnknown: () => showToast(t('prepaidCard.networkError')) },
  )

  const deliver = useSubmit(
    async (email: string) => {
      if (order.value?.step !== 'email') return null
      // Should the answer be lost, the service may still have taken it.
      const sent = { ...order.value, email }
      keep(sent)
      const outcome = await cards.deliver(sent.orderNo, email)
      if ('lost' in outcome) return undefined
      if ('result' in outcome) keep({ ...sent, step: 'making' })
      else showToast(outcome.refused || t('prepaidCard.emailSubmitError'))
      return null
    },
    { onUnknown: () => showToast(t('prepaidCard.networkError')) },
  )

  return {
    open,
    order,
    isShown,
    /** As it stands now, also when it had run out. */
    show(wanted: OpenOrder): void {
      show(wanted)
      void follow(wanted)
    },
    remove,
    buy,
    deliver,
  }
}

export type CardPurchase = ReturnType<typeof useCardOrder>
