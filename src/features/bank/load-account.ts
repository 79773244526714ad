import { computed, onScopeDispose, shallowRef } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import type { BankAccount } from '@/money/bank/records'
import { forThisLogin } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

/** One of the user's bank accounts, asked anew whenever the page is shown. */
export function useAccount(accountNumber: string) {
  const account = shallowRef<BankAccount>()
  const latest = useLatest()
  onScopeDispose(sessionEnd.add(() => (account.value = undefined)))

  async function load(): Promise<void> {
    const reply = await latest(forThisLogin($api.getAccountInfo({ accountNumber })))
    if (reply?.answer?.code === 200) {
      account.value = reply.answer.result.find(known => known.accountNumber === accountNumber)
    } else if (reply?.answer) showRefusal(reply.answer)
  }
  onPageShow(load)

  return { account, coin: computed(() => account.value?.coin ?? ''), load }
}
