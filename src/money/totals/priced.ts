import { computed, type ComputedRef, type MaybeRefOrGetter, onScopeDispose, ref, shallowRef, toValue, watch } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

const lifetime = 5 * 60_000

export interface Priced<Result> {
  readonly value: ComputedRef<Result | undefined>
  /** The newest question was not answered. */
  readonly hasFailed: ComputedRef<boolean>
  load(options?: { isQuiet?: boolean }): Promise<void>
}

/**
 * What the platform answers in a currency; it is asked anew for another one. It is known only while that currency is on
 * screen and the user who asked is signed in, and unknown again when it is minutes old and no newer answer can be had.
 */
export function usePriced<Result>(
  coin: MaybeRefOrGetter<string>,
  ask: (coin: string, options: RequestOptions) => Promise<ApiResponse<Result> | undefined>,
): Priced<Result> {
  const known = shallowRef<{ coin: string; time: number; result: Result }>()
  const hasFailed = ref(false)
  const latest = useLatest()
  const session = useSession()
  onScopeDispose(sessionEnd.add(() => (known.value = undefined)))

  async function load({ isQuiet = false } = {}): Promise<void> {
    const wanted = toValue(coin)
    const reply = await latest(forThisLogin(ask(wanted, { isQuiet })))
    if (!reply) return
    const { answer } = reply
    hasFailed.value = answer?.code !== 200
    if (answer?.code === 200) known.value = { coin: wanted, time: Date.now(), result: answer.result }
    else if (known.value && Date.now() - known.value.time > lifetime) known.value = undefined
    if (answer && answer.code !== 200 && !isQuiet) showRefusal(answer)
  }

  watch(
    () => toValue(coin),
    () => session.isLogin && load(),
  )
  return {
    value: computed(() => (known.value?.coin === toValue(coin) ? known.value.result : undefined)),
    hasFailed: computed(() => hasFailed.value),
    load,
  }
}
