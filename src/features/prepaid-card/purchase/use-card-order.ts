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
import { cards, noSuchOrder } from '../service'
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

  /** Gives the order, or why there is none. It is kept in any case, and nobody is torn away from another one. */
  const buy = useSubmit(
    async (wish: CardWish): Promise<OpenOrder | string | undefined> => {
      const { value, payWith, coin, chain } = wish
      const made = { wish, uid: buyer() }
      const means = payWith === 'crypto' ? { coin, chain } : {}
      const lang = currentLocale() === 'en' ? 'en' : 'zh'
      const outcome = await cards.order({ faceValue: Number(value), paymentMethod: payWith, lang, ...means })
      if ('lost' in outcome) return undefined
      if ('refused' in outcome) {
        if (payWith === 'wechat' && isWechatProblem(outcome.refused)) return { ...made, orderNo: '', step: 'support' }
        return outcome.refused || t('prepaidCard.createOrderError')
      }
      const { wechatManualFallback, qrCodeUrl } = outcome.result
      const needsSupport = payWith === 'wechat' && (wechatManualFallback || !qrCodeUrl)
      const order: OpenOrder = { ...made, ...outcome.result, step: needsSupport ? 'support' : 'paying' }
      if (order.orderNo) keep(order)
      return order
    },
    {
      done(made) {
        if (typeof made === 'string') showToast(made)
        else if (!isShown.value) show(made)
        else if (!made.orderNo) showToast(t('prepaidCard.createOrderError'))
      },
      onUnknown: () => showToast(t('prepaidCard.networkError')),
    },
  )

  /**
   * Asks how an order stands, also one whose email was sent without an answer: the service knows whether it came. Gives
   * false when nobody has said how it stands, such as when something on the way answers in the service's place.
   */
  async function follow(asked: OpenOrder): Promise<boolean> {
    const outcome = await cards.status(asked.orderNo)
    const status = 'result' in outcome ? outcome.result.status : undefined
    const step = status && steps[status]
    if (step && step !== asked.step && findOpen(asked.orderNo)?.step === asked.step) {
      const next = { ...asked, step }
      keep(next)
      if (step === 'email') tellPaid(next)
    }
    return Boolean(status) || ('refused' in outcome && outcome.code === noSuchOrder)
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
      return kept && isUnpaid(kept) && !(await follow(kept)) ? undefined : orderNo
    },
    {
      done(orderNo) {
        const now = findOpen(orderNo)
        if (now && !isUnpaid(now)) {
          if (order.value?.orderNo === orderNo) order.value = now
          return showToast(t('prepaidCard.isPaid'))
        }
        if (now) storeOrder(now, false)
        open.value = ownOrders()
        if (order.value?.orderNo === orderNo) isShown.value = false
      },
      onUnknown: () => showToast(t('prepaidCard.networkError')),
    },
  )

  const deliver = useSubmit(
    async (email: string) => {
      if (order.value?.step !== 'email') return ''
      // Should the answer be lost, the service may still have taken it.
      const sent = { ...order.value, email }
      keep(sent)
      const outcome = await cards.deliver(sent.orderNo, email)
      if ('lost' in outcome) return undefined
      if ('result' in outcome) keep({ ...sent, step: 'making' })
      return 'refused' in outcome ? outcome.refused || t('prepaidCard.emailSubmitError') : ''
    },
    {
      done: problem => problem && showToast(problem),
      onUnknown: () => showToast(t('prepaidCard.networkError')),
    },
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
