import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { onNetworkBack } from '@/kit/catch-up'
import { useLatest } from '@/kit/latest'
import type { TransferAccount } from '@/money/bank/transfer-records'
import type { FoundUser } from '@/money/payees/records'
import { forThisLogin } from '@/store/session'

/** How the bank knows the payee in a currency. Until it has said so, nobody knows where the money would arrive. */
export function usePayeeAccount(payee: () => FoundUser | undefined, coin: () => string) {
  const found = shallowRef<{ coin: string; account?: TransferAccount }>()
  const latest = useLatest()
  const current = computed(() => (found.value?.coin === coin() ? found.value : undefined))

  async function load(): Promise<void> {
    const [frontUid, wanted] = [payee()?.uid, coin()]
    found.value = undefined
    if (!frontUid) return
    const reply = await latest(forThisLogin($api.getTransferAccount({ frontUid, coin: wanted }, { isQuiet: true })))
    if (!reply) return
    const { code, result } = reply.answer ?? {}
    found.value = { coin: wanted, account: (code === 200 && result) || undefined }
  }
  watch([payee, coin], load, { immediate: true })
  onNetworkBack(() => current.value && !current.value.account && load())

  return {
    account: computed(() => current.value?.account),
    hasFailed: computed(() => current.value !== undefined && !current.value.account),
    load,
  }
}
