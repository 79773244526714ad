import { onScopeDispose, ref, shallowRef } from 'vue'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { currentLocale, t } from '@/i18n'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import { sessionEnd } from '@/store/session-life'
import { type CardOrder, cards } from '../service'
import { dollars, isWechatProblem, type PayWith } from './fees'

export interface CardWish {
  value: string
  payWith: PayWith
  coin: string
  chain: string
}

/** `making` until the card was sent, which is `done`. */
export type Step = 'paying' | 'support' | 'email' | 'making' | 'done' | 'expired'

/** An order on its way, as it was made: nothing that is chosen later changes what has to be paid. */
export interface OpenOrder extends CardOrder {
  wish: CardWish
  step: Step
  /** Whose it is: the next user of the phone must not have the card sent to them. A visitor's order has none. */
  uid?: string
  /** Where the card goes, for the buyer to find a slip in it. */
  email?: string
}

/** Of all who use this phone. It outlasts a login, for a buyer may sign in between the payment and the card. */
const key = 'zelvoCardOrders'
/** A login that was ended from elsewhere leaves its user's id on the phone, which may be in other hands by now. */
const buyer = () => (signedIn.token ? signedIn.uid : undefined)
const keptOrders = () => storage.get<OpenOrder[]>(key) ?? []
const steps: Record<string, Step | undefined> = {
  paid: 'email',
  email_submitted: 'making',
  card_sent: 'done',
  expired: 'expired',
}

/** Buys cards. An order stays on the phone until its card was sent, or its buyer removes it. */
export function useCardOrder() {
  const uid = buyer()
  // What was ordered before signing in goes along with whoever signs in next.
  const claimed = keptOrders().map(order => ({ ...order, uid: order.uid ?? uid }))
  if (uid) storage.set(key, claimed)
  const findOpen = () => keptOrders().filter(order => order.uid === buyer())
  const open = shallowRef(findOpen())
  /** The one on the sheet. */
  const order = shallowRef<OpenOrder>()
  const isShown = ref(false)

  onScopeDispose(
    sessionEnd.add(() => {
      isShown.value = false
      order.value = undefined
      open.value = findOpen()
    }),
  )

  function show(wanted: OpenOrder): void {
    if (wanted.uid !== buyer()) return
    order.value = wanted
    isShown.value = true
  }

  function store(about: OpenOrder, isOpen: boolean): void {
    const others = keptOrders().filter(({ orderNo }) => orderNo !== about.orderNo)
    storage.set(key, isOpen ? [...others, about] : others)
    open.value = findOpen()
  }

  function keep(next: OpenOrder): void {
    store(next, next.step !== 'done')
    if (order.value?.orderNo === next.orderNo) order.value = next
  }

  /** Only when the buyer says so: by its number alone is a payment found again. */
  function remove(unwanted: OpenOrder): void {
    store(unwanted, false)
    isShown.value = false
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
        keep(order)
        show(order)
      }
      return true
    },
    { onUnknown: () => showToast(t('prepaidCard.networkError')) },
  )

  /** Also one whose email was sent without an answer: the service knows whether it came. */
  async function follow(asked: OpenOrder): Promise<void> {
    const outcome = await cards.status(asked.orderNo)
    const step = 'result' in outcome ? steps[outcome.result.status] : undefined
    const isCurrent = open.value.some(({ orderNo, step }) => orderNo === asked.orderNo && step === asked.step)
    if (!step || step === asked.step || !isCurrent) return
    const next = { ...asked, step }
    keep(next)
    if (step === 'email') tellPaid(next)
  }
  // One that ran out may have been paid too late: that is asked when the buyer comes back.
  useRepeated(() => Promise.all(open.value.filter(({ step }) => step !== 'expired').map(follow)), 3000)
  void Promise.all(open.value.map(follow))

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

  return { open, order, isShown, show, remove, buy, deliver }
}

export type CardPurchase = ReturnType<typeof useCardOrder>
