import { computed, ref } from 'vue'
import { storage } from '@/host/storage'
import { presetAmounts } from '../choices/preset-amounts'
import type { CardFiat } from '../choices/records'
import { type CardWish, findLimitProblem } from './purchase'
import type { CardStart } from './start'

const lastFiatKey = 'buyFromCardFiat'

/** What is bought with a card, as it is chosen and typed. It begins with the currency that was used last. */
export function useCardForm(coin: string, fiats: CardFiat[], start?: CardStart) {
  const currencies = fiats.toSorted((a, b) => a.id.localeCompare(b.id))
  const find = (code: string | undefined) => currencies.find(({ id }) => id === code)

  const fiat = ref((find(start?.fiat) ?? find(storage.get(lastFiatKey)) ?? currencies[0])?.id ?? '')
  const methods = computed(() => find(fiat.value)?.supportedPaymentMethods ?? [])
  const chosen = ref(start?.method)
  const method = computed(() => methods.value.find(({ id }) => id === chosen.value) ?? methods.value[0])
  const presets = computed(() => (method.value ? presetAmounts(fiat.value) : []))
  const firstPreset = () => presets.value[0]?.amount ?? ''
  const amount = ref(start?.amount ?? firstPreset())

  const limits = computed(() => method.value && { ...method.value, code: fiat.value })
  const problem = computed(() => limits.value && findLimitProblem(amount.value, limits.value))

  return {
    currencies: currencies.map(({ id, description, icon }) => ({ code: id, name: description, icon })),
    fiat,
    methods,
    method,
    amount,
    presets,
    limits,
    problem,
    /** Nothing while something is missing or outside the limits. */
    wish: (): CardWish | undefined =>
      method.value && !problem.value
        ? { method: method.value.id, fiat: fiat.value, coin, amount: amount.value }
        : undefined,
    chooseFiat(code: string): void {
      fiat.value = code
      storage.set(lastFiatKey, code)
      amount.value = firstPreset()
    },
    chooseMethod(id: string): void {
      chosen.value = id
      amount.value = firstPreset()
    },
  }
}
