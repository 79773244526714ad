import { computed, ref } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { FeeQuestion } from './use-fees'

/** The balances that can pay a fee, and which of them is to. `type` 0 for a new customer, 1 for a further account. */
export function useFeeCoins(question: () => FeeQuestion | undefined, type: 0 | 1) {
  const loading = useLoaded(
    (asked: FeeQuestion) => $api.getCommissionCoinList({ ...asked, type, convertCoin: 'USD' }, { isQuiet: true }),
    { of: question },
  )
  const coins = computed(() => (loading.state.value === 'ready' ? (loading.answer.value ?? []) : undefined))
  const chosen = ref('')
  /** A balance that no longer suffices is chosen no longer. */
  const coin = computed(() => coins.value?.find(({ symbol }) => symbol === chosen.value))
  return { loading, coins, chosen, coin }
}
