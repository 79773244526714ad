import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { useLatest } from '@/kit/latest'
import { refusalText } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { dec } from '@/lib/decimal'
import { inTime, retryEvery } from '@/money/quotes/pair'
import { forThisLogin, useSession } from '@/store/session'
import {
  type CardPurchase,
  type CardWish,
  limitProblem,
  missingVerification,
  readQuote,
  type Verification,
} from './purchase'

/**
 * What the card provider asks for exactly what is wished at present. With any change the old quote is gone at once, and
 * an answer to an earlier question counts for nothing. `wish` gives nothing while the form is incomplete; what costs too
 * little or too much is refused here, whether money or coins were typed. A quote that was lost is asked for again by itself.
 */
export function useCardQuote(typed: () => CardWish | undefined, delay = 800) {
  const session = useSession()
  /** The provider names prices to users alone. */
  const wish = () => (session.isLogin ? typed() : undefined)
  const purchase = shallowRef<CardPurchase>()
  const refusal = ref<string>()
  const missing = ref<Verification>()
  const isAsking = ref(false)
  const latest = useLatest()
  let isLost = false
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  /** Drops what was known, and gives what there is to ask for. */
  function begin(): CardWish | undefined {
    clearTimeout(timer)
    purchase.value = refusal.value = missing.value = undefined
    isLost = false
    // Whatever is still on its way answers an earlier question.
    void latest(Promise.resolve())
    const wanted = wish()
    refusal.value = wanted && wanted.counts !== 'coin' ? limitProblem(wanted, wanted.amount) : undefined
    isAsking.value = !refusal.value && dec.isPositive(wanted?.amount)
    return isAsking.value ? wanted : undefined
  }

  async function refresh(): Promise<void> {
    const wanted = begin()
    if (!wanted) return
    const { method: paymentMethodId, coin: crypto, fiat, counts } = wanted
    const amount = dec.plain(wanted.amount)
    const counted = counts === 'coin' ? { cryptoAmount: amount } : { fiatAmount: amount }
    const request = $api.retrieveQuotes({ paymentMethodId, crypto, fiat, ...counted }, inTime())
    const reply = await latest(forThisLogin(request))
    if (!reply) return
    isAsking.value = false
    isLost = !reply.answer
    const quoted = reply.answer?.code === 200 ? readQuote(wanted, reply.answer.result) : undefined
    const problem = limitProblem(wanted, quoted?.fiatAmount)
    purchase.value = problem ? undefined : quoted
    missing.value = missingVerification(reply.answer ?? {})
    if (!purchase.value) refusal.value = problem ?? refusalText(reply.answer ?? {}, t('card.noQuote'))
  }

  watch(
    () => JSON.stringify(wish()),
    () => void (begin() && (timer = setTimeout(refresh, delay))),
    { immediate: true, flush: 'sync' },
  )
  useRepeated(() => isLost && refresh(), retryEvery)

  return {
    /** Nothing until the quote for what stands there has come. */
    purchase: computed(() => purchase.value),
    /** Why there is none. */
    refusal: computed(() => refusal.value),
    /** The verification without which there is none, for `CardHandOff` to ask for. */
    missing: computed(() => missing.value),
    isAsking: computed(() => isAsking.value),
    refresh,
  }
}
