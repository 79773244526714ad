import { computed, type MaybeRefOrGetter, onScopeDispose, ref, shallowRef, toValue } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
import { showToast } from '@/host/toast'
import { useLatest } from '@/kit/latest'
import { forThisLogin } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

const lifetime = 5 * 60_000

/**
 * What the platform answers in a currency. It is known only while that currency is on screen and the user who asked is
 * signed in, and unknown again when it is minutes old and no newer answer can be had.
 */
export function usePriced<Result>(
  coin: MaybeRefOrGetter<string>,
  ask: (coin: string, options: RequestOptions) => Promise<ApiResponse<Result> | undefined>,
) {
  const known = shallowRef<{ coin: string; time: number; result: Result }>()
  const hasFailed = ref(false)
  const latest = useLatest()
  onScopeDispose(sessionEnd.add(() => (known.value = undefined)))

  async function load({ isQuiet = false } = {}): Promise<void> {
    const wanted = toValue(coin)
    const reply = await latest(forThisLogin(ask(wanted, { isQuiet })))
    if (!reply) return
    const { answer } = reply
    hasFailed.value = answer?.code !== 200
    if (answer?.code === 200) known.value = { coin: wanted, time: Date.now(), result: answer.result }
    else if (known.value && Date.now() - known.value.time > lifetime) known.value = undefined
    if (answer && answer.code !== 200 && !isQuiet) showToast(answer.msg, { duration: 3000 })
  }

  return {
    value: computed(() => (known.value?.coin === toValue(coin) ? known.value.result : undefined)),
    /** The newest question was not answered. */
    hasFailed: computed(() => hasFailed.value),
    load,
  }
}
