import { computed, shallowRef, watch } from 'vue'
import { $api, type Sends } from '@/api'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { dec, type Figure } from '@/lib/decimal'

/** What a transfer to another bank costs. The fee belongs to exactly what was asked about. */
export function useFee(question: () => Sends<'railWithdrawGetFee'> | undefined) {
  const answered = shallowRef<{ about: string; fee?: Figure }>()
  const latest = useLatest()
  const textOf = () => JSON.stringify(question() ?? '')

  async function load(): Promise<void> {
    const [wanted, about] = [question(), textOf()]
    if (!wanted) return
    const reply = await latest($api.railWithdrawGetFee(wanted))
    if (!reply) return
    if (reply.answer && reply.answer.code !== 200) showRefusal(reply.answer)
    answered.value = { about, fee: reply.answer?.code === 200 ? reply.answer.result.fee : undefined }
  }
  watch(textOf, load, { immediate: true })

  const current = computed(() => (answered.value?.about === textOf() ? answered.value : undefined))
  const fee = computed(() => dec.plain(current.value?.fee))
  return { fee, hasFailed: computed(() => current.value !== undefined && fee.value === undefined), load }
}
