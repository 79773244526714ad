import { ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import type { StatementInfo } from '../records'

/** Where statements of an account are addressed to. Nothing until the platform has told. */
export function useStatementInfo(accountNumber: string) {
  const info = shallowRef<Partial<StatementInfo>>()
  const hasFailed = ref(false)
  const latest = useLatest()

  async function load(): Promise<void> {
    const reply = await latest($api.getBankBillBaseInfo({ accountNumber }))
    if (!reply) return
    hasFailed.value = reply.answer?.code !== 200
    if (reply.answer?.code === 200) info.value = reply.answer.result ?? {}
    else if (reply.answer) showRefusal(reply.answer)
  }

  return { info, hasFailed, load }
}
