import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'

/** One of the user's bank accounts. */
export function useAccount(accountNumber: string) {
  const loading = useLoaded((accountNumber: string) => $api.getAccountInfo({ accountNumber }, { isQuiet: true }), {
    of: () => accountNumber || undefined,
  })
  const account = computed(() => loading.answer.value?.find(known => known.accountNumber === accountNumber))
  return {
    account,
    coin: computed(() => account.value?.coin ?? ''),
    loading,
    /** The bank knows no such account of the user's: it was closed, or a link has named another one. */
    isGone: computed(() => !accountNumber || (loading.state.value === 'ready' && !account.value)),
  }
}
