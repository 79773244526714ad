import { computed, ref } from 'vue'
import { storage } from '@/host/storage'
import { useMeant } from '@/kit/meant'
import { presetAmounts } from '../choices/preset-amounts'
import type { CardFiat } from '../choices/records'
import type { CardWish } from './purchase'
import type { CardStart } from './start'

const lastFiatKey = 'buyFromCardFiat'

/** What is bought with a card, as it is chosen and typed. It begins with the currency that was used last. */
export function useCardForm(coin: string, fiats: CardFiat[], start?: CardStart) {
  const currencies = fiats.toSorted((a, b) => a.id.localeCompare(b.id))
  const find = (code: string | undefined) => currencies.find(({ id }) => id === code)

  const currency = useMeant(() => currencies, 'id', {
    meant: start?.fiat,
    usual: all => find(storage.get(lastFiatKey)) ?? find('CAD') ?? all[0],
  })
  const fiat = computed(() => currency.key.value ?? '')
  const methods = computed(() => currency.chosen.value?.supportedPaymentMethods ?? [])
  const way = useMeant(() => currency.chosen.value && methods.value, 'id', { meant: start?.method })
  const method = way.chosen
  const presets = computed(() => (method.value ? presetAmounts(fiat.value) : []))
  const firstPreset = () => presets.value[0]?.amount ?? ''
  const amount = ref(start?.amount ?? firstPreset())
  /** Wanted so far, until an amount of money is entered. */
  const coins = ref(start?.coins)

  function enter(sum: string): void {
    coins.value = undefined
    amount.value = sum
  }

  return {
    currencies: currencies.map(({ id, description, icon }) => ({ code: id, name: description, icon })),
    fiat,
    methods,
    method,
    amount,
    coins,
    enter,
    presets,
    /** Why a currency or a way to pay has to be chosen anew. */
    gone: computed(() => currency.problem.value ?? way.problem.value),
    /** Nothing while something is missing. */
    wish(): CardWish | undefined {
      if (!method.value) return undefined
      const entry = coins.value ? ({ amount: coins.value, counts: 'coin' } as const) : { amount: amount.value }
      return { method: method.value.id, limits: method.value, fiat: fiat.value, coin, ...entry }
    },
    chooseFiat(code: string): void {
      currency.key.value = code
      // Each currency has its own ways to pay.
      if (way.isGone.value) way.key.value = undefined
      storage.set(lastFiatKey, code)
      enter(firstPreset())
    },
    chooseMethod(id: string): void {
      way.key.value = id
      enter(firstPreset())
    },
  }
}
