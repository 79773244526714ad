/*
 * Holds the form of the quick purchase, where either the money or the coins can be typed. The
 * loaded currencies yield the ways to pay, the form and the chosen way make a wish, and
 * `useCardQuote` turns that into a price. The quote then fills the side that wasn't typed.
 */
import { computed, reactive, watch } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { onOtherUnit, useMeant } from '@/kit/meant'
import { dec } from '@/lib/decimal'
import type { CardWish } from './purchase'
import { useCardQuote } from './use-card-quote'

type Side = 'fiat' | 'coin'

/** What is spent or what comes is typed, and the provider's quote tells the other. */
export function useQuickBuy() {
  const [money, crypto] = [
    useLoaded((_, options) => $api.getfiats({}, options), { visitors: true }),
    useLoaded((_, options) => $api.cryptocurrencies({}, options), { visitors: true, lifetime: 60_000 }),
  ]
  // Empty while loading as well, which is why `hasFailed` looks at the raw answer: there an empty
  // list counts as a failure, but a missing one doesn't.
  const fiats = computed(() => money.answer.value ?? [])
  const coins = computed(() => crypto.answer.value ?? [])
  const form = reactive({ fiat: 'CAD', coin: 'BTC', amount: '', counts: 'fiat' as Side })

  const methods = computed(() => fiats.value.find(({ id }) => id === form.fiat)?.supportedPaymentMethods ?? [])
  const { chosen: method, key: methodId } = useMeant(() => methods.value, 'id')
  // Drops the key of a way to pay that the new currency doesn't offer. The sync flush does so
  // before the code that changed the currency goes on.
  watch(
    () => form.fiat,
    () => method.value || (methodId.value = undefined),
    { flush: 'sync' },
  )
  onOtherUnit(
    () => form[form.counts],
    () => (form.amount = ''),
  )
  // Undefined without a way to pay, so no quote is asked for. The method itself serves as
  // `limits`, since it carries the minimum and maximum.
  const wish = (): CardWish | undefined => method.value && { ...form, method: method.value.id, limits: method.value }
  const quote = useCardQuote(wish, 600)

  /** The side that was typed shows that, the other what the quote says. */
  const amounts = computed(() => ({
    fiat: form.counts === 'fiat' ? form.amount : (quote.purchase.value?.fiatAmount ?? ''),
    coin: form.counts === 'coin' ? form.amount : (quote.purchase.value?.coinAmount ?? ''),
  }))
  /** A field also tells what was filled into it. */
  function enter(counts: Side, amount: string): void {
    // With 100 typed as money and 0.001 filled in as coins, the coin field reports 0.001 too.
    // Taking that for typing would switch `counts` to coins and start another quote.
    if (amount !== amounts.value[counts]) Object.assign(form, { counts, amount })
  }

  return {
    fiats,
    coins,
    hasFailed: computed(() =>
      [money, crypto].some(({ state, answer }) => state.value === 'failed' || answer.value?.length === 0),
    ),
    load: () => Promise.all([money.load(), crypto.load()]),
    form,
    methods,
    method,
    methodId,
    wish,
    quote,
    amounts,
    enter,
    leastCoins: computed(() => dec.plain(coins.value.find(({ id }) => id === form.coin)?.blockchains?.[0]?.minimum)),
  }
}
