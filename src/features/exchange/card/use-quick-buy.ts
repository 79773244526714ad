import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { $api, rowsOf } from '@/api'
import { onOtherUnit, useMeant } from '@/kit/meant'
import { dec } from '@/lib/decimal'
import type { CardFiat } from '../choices/records'
import { type CardWish, findLimitProblem } from './purchase'
import type { CardCoin } from './records'
import { useCardQuote } from './use-card-quote'

type Side = 'fiat' | 'coin'

/** What is spent or what comes is typed, and the provider's quote tells the other. */
export function useQuickBuy() {
  const fiats = shallowRef<CardFiat[]>([])
  const coins = shallowRef<CardCoin[]>([])
  const hasFailed = ref(false)
  const form = reactive({ fiat: 'CAD', coin: 'BTC', amount: '', counts: 'fiat' as Side })

  async function load(): Promise<void> {
    hasFailed.value = false
    const [money, crypto] = await Promise.all([$api.getfiats({}), $api.cryptocurrencies({})])
    fiats.value = money?.code === 200 ? rowsOf(money.result) : []
    coins.value = crypto?.code === 200 ? rowsOf(crypto.result) : []
    hasFailed.value = !fiats.value.length || !coins.value.length
  }
  void load()

  const methods = computed(() => fiats.value.find(({ id }) => id === form.fiat)?.supportedPaymentMethods ?? [])
  const { chosen: method, key: methodId } = useMeant(() => methods.value, 'id')
  watch(
    () => form.fiat,
    () => method.value || (methodId.value = undefined),
    { flush: 'sync' },
  )
  onOtherUnit(
    () => form[form.counts],
    () => (form.amount = ''),
  )
  const limits = computed(() => method.value && { ...method.value, code: form.fiat })
  const problem = computed(() =>
    form.counts === 'fiat' && limits.value ? findLimitProblem(form.amount, limits.value) : undefined,
  )
  function wish(): CardWish | undefined {
    if (!method.value || problem.value) return undefined
    const { fiat, coin, amount, counts } = form
    return { method: method.value.id, fiat, coin, amount, counts }
  }
  const quote = useCardQuote(wish, 600)

  /** The side that was typed shows that, the other what the quote says. */
  const amounts = computed(() => ({
    fiat: form.counts === 'fiat' ? form.amount : (quote.purchase.value?.fiatAmount ?? ''),
    coin: form.counts === 'coin' ? form.amount : (quote.purchase.value?.coinAmount ?? ''),
  }))
  /** A field also tells what was filled into it. */
  function enter(counts: Side, amount: string): void {
    if (amount !== amounts.value[counts]) Object.assign(form, { counts, amount })
  }

  return {
    fiats,
    coins,
    hasFailed,
    load,
    form,
    methods,
    method,
    methodId,
    limits,
    problem,
    wish,
    quote,
    amounts,
    enter,
    leastCoins: computed(() => dec.plain(coins.value.find(({ id }) => id === form.coin)?.blockchains?.[0]?.minimum)),
  }
}
