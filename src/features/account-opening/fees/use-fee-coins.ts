import { computed, type MaybeRefOrGetter, ref, toValue } from 'vue'
import { $api } from '@/api'
import { usePriced } from '@/money/totals/priced'
import type { FeeQuestion } from './use-fees'

/** The balances that can pay a fee, and which of them is to. `type` 0 for a new customer, 1 for a further account. */
export function useFeeCoins(question: MaybeRefOrGetter<FeeQuestion>, type: 0 | 1) {
  const coins = usePriced(
    () => JSON.stringify(toValue(question)),
    (asked, options) =>
      $api.getCommissionCoinList({ ...(JSON.parse(asked) as FeeQuestion), type, convertCoin: 'USD' }, options),
  )
  const chosen = ref('')
  /** A balance that no longer suffices is chosen no longer. */
  const coin = computed(() => coins.value.value?.find(({ symbol }) => symbol === chosen.value))
  return { coins, chosen, coin }
}
