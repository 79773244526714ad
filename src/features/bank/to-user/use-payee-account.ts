import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { nameUser } from '@/money/payees/find-user'
import type { Payee, UserName } from '@/money/payees/records'

/** How the bank knows the payee in a currency. Until it has said so, nobody knows where the money would arrive. */
export function usePayeeAccount(payee: () => Payee | undefined, coin: () => string) {
  const loading = useLoaded((about: UserName & { coin: string }, options) => $api.getTransferAccount(about, options), {
    of() {
      const entry = payee()?.entry
      return entry ? { ...nameUser(entry), coin: coin() } : undefined
    },
  })
  const account = computed(() => loading.answer.value || undefined)
  return {
    account,
    hasFailed: computed(() => !account.value && ['ready', 'failed'].includes(loading.state.value)),
    isRefused: computed(() => loading.refusal.value !== undefined),
    load: loading.load,
  }
}
