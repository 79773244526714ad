import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import type { FoundUser } from '@/money/payees/records'

/** How the bank knows the payee in a currency. Until it has said so, nobody knows where the money would arrive. */
export function usePayeeAccount(payee: () => FoundUser | undefined, coin: () => string) {
  const loading = useLoaded(
    (about: { frontUid: string; coin: string }, options) => $api.getTransferAccount(about, options),
    {
      of() {
        const frontUid = payee()?.uid
        return frontUid ? { frontUid, coin: coin() } : undefined
      },
    },
  )
  const account = computed(() => loading.answer.value || undefined)
  return {
    account,
    hasFailed: computed(() => !account.value && ['ready', 'failed'].includes(loading.state.value)),
    load: loading.load,
  }
}
