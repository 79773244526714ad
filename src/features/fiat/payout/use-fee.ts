import { computed } from 'vue'
import { $api, type Sends } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { refusalText } from '@/kit/refusal'
import { dec } from '@/lib/decimal'

type Question = Sends<'railWithdrawGetFee'>

/** What a transfer to another bank costs. The fee belongs to exactly what was asked about. */
export function useFee(question: () => Question | undefined) {
  const loading = useLoaded((wanted: Question, options) => $api.railWithdrawGetFee(wanted, options), {
    of: question,
    lifetime: 60_000,
  })
  const fee = computed(() => dec.plain(loading.answer.value?.fee))
  return {
    fee,
    hasFailed: computed(() => fee.value === undefined && loading.hasFailed.value),
    /** Why the bank didn't say. */
    problem: computed(() =>
      fee.value === undefined && loading.refusal.value ? refusalText(loading.refusal.value) : '',
    ),
    load: loading.load,
  }
}
