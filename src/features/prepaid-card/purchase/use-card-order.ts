import { ref, shallowRef } from 'vue'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { currentLocale, t } from '@/i18n'
import { useRepeated } from '@/kit/repeat'
import { useSubmit } from '@/kit/submit'
import { type CardOrder, cards } from '../service'
import { isWechatProblem, type PayWith } from './fees'

export interface CardWish {
  value: string
  payWith: PayWith
  coin: string
  chain: string
}

export type Step = 'paying' | 'support' | 'email' | 'done' | 'expired'

/** An order on its way, as it was made: nothing that is chosen later changes what has to be paid. */
export interface OpenOrder extends CardOrder {
  wish: CardWish
  step: Step
  /** Whose it is: the next user of the phone must not have the card sent to them. */
  uid: unknown
}

const key = 'zelvoCardOrder'
const steps: Record<string, Step | undefined> = {
  paid: 'email',
  email_submitted: 'done',
  card_sent: 'done',
  expired: 'expired',
}

/** Buys one card. A paid order is never lost: it stays on the phone until its card is on the way. */
export function useCardOrder() {
  const stored = storage.get<OpenOrder>(key)
  const order = shallowRef(stored?.uid === (storage.get('uid') ?? null) ? stored : undefined)
  const isShown = ref(false)

  function keep(next: OpenOrder | undefined): void {
    order.value = next
    if (next && ['paying', 'email'].includes(next.step)) storage.set(key, next)
    else storage.remove(key)
  }

  const buy = useSubmit(
    async (wish: CardWish) => {
      const { value, payWith, coin, chain } = wish
      const means = payWith === 'crypto' ? { coin, chain } : {}
      const lang = currentLocale() === 'en' ? 'en' : 'zh'
      const outcome = await cards.order({ faceValue: Number(value), paymentMethod: payWith, lang, ...means })
      if ('lost' in outcome) return undefined
      const made = { wish, uid: storage.get('uid') ?? null }
      if ('refused' in outcome) {
        if (payWith === 'wechat' && isWechatProblem(outcome.refused)) keep({ ...made, orderNo: '', step: 'support' })
        else return (showToast(outcome.refused || t('prepaidCard.createOrderError')), null)
      } else {
        const { wechatManualFallback, qrCodeUrl } = outcome.result
        const needsSupport = payWith === 'wechat' && (wechatManualFallback || !qrCodeUrl)
        keep({ ...made, ...outcome.result, step: needsSupport ? 'support' : 'paying' })
      }
      isShown.value = true
      return true
    },
    { onUnknown: () => showToast(t('prepaidCard.networkError')) },
  )

  async function follow(): Promise<void> {
    const asked = order.value
    if (asked?.step !== 'paying' || !asked.orderNo) return
    const outcome = await cards.status(asked.orderNo)
    const step = 'result' in outcome ? steps[outcome.result.status] : undefined
    if (step && order.value === asked) keep({ ...asked, step })
  }
  useRepeated(follow, 3000)
  void follow()

  const deliver = useSubmit(async (email: string) => {
    const sent = order.value
    if (sent?.step !== 'email') return
    const outcome = await cards.deliver(sent.orderNo, email.trim())
    if ('result' in outcome) keep({ ...sent, step: 'done' })
    else if ('refused' in outcome) showToast(outcome.refused || t('prepaidCard.emailSubmitError'))
    else showToast(t('prepaidCard.networkError'))
  })

  return { order, isShown, buy, deliver }
}

export type CardPurchase = ReturnType<typeof useCardOrder>
