import { computed, type Ref, ref, shallowRef } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
import { useDeadline } from './deadline'
import { type Occasions, useRenewal } from './renewal'

/** `idle`: there is nothing to ask about, or nobody who may ask. */
export type LoadState = 'idle' | 'loading' | 'ready' | 'failed'

interface Options<Subject, Result> extends Occasions<Subject, Result> {
  /** What is so many milliseconds old is unknown again, such as a price. */
  holds?: number
}

/**
 * What the platform answers to a question, for as long as the page needs it, and only for the login that asked. It is
 * asked again by itself (`renewal.ts`), and by `load`. Should that fail, what was known stays.
 */
export function useLoaded<Result, Subject = true>(
  ask: (subject: Subject, options: RequestOptions) => Promise<ApiResponse<Result> | undefined>,
  { of = () => true as Subject, holds = Infinity, ...occasions }: Options<Subject, NoInfer<Result>> = {},
) {
  const known = shallowRef<{ subject: string; result: Result; askedAt: number }>()
  const refusal = shallowRef<ApiResponse>()
  const hasFailed = ref(false)
  // By the clock: timers rest while a phone sleeps, and so do answers that are on their way.
  const endsAt = () => known.value && known.value.askedAt + holds
  const isOld = holds === Infinity ? ref(false) : useDeadline(endsAt, Date.now).isOver

  const renewal = useRenewal<Subject, Result>(
    { of, ...occasions },
    {
      ask: fetchAnswer,
      known: (): Result | undefined => current.value?.result,
      forget() {
        known.value = refusal.value = undefined
        hasFailed.value = false
      },
    },
  )
  const { subject, isAsking } = renewal
  const current = computed(() => (known.value?.subject === subject.value && !isOld.value ? known.value : undefined))

  /** Gives the answer, if there is one that counts. */
  async function fetchAnswer(): Promise<Result | undefined> {
    const about = subject.value
    if (about === undefined) return undefined
    const askedAt = Date.now()
    let found: Result | undefined
    await renewal.ask(ask(of() as Subject, { isQuiet: true }), {
      about,
      take(answer) {
        if (answer?.code !== 200 || Date.now() - askedAt >= holds) return false
        found = answer.result
        known.value = { subject: about, result: answer.result, askedAt }
        refusal.value = undefined
        hasFailed.value = false
        return true
      },
      fail(answer) {
        refusal.value = answer
        hasFailed.value = true
      },
    })
    return found
  }

  function load(): Promise<Result | undefined> {
    // Who taps "Try again" sees that it is tried.
    hasFailed.value = false
    return fetchAnswer()
  }
  renewal.begin(fetchAnswer)

  return {
    /** Undefined while nothing is known about the present subject. */
    answer: computed(() => current.value?.result),
    state: computed((): LoadState => {
      if (current.value) return 'ready'
      if (hasFailed.value) return 'failed'
      return isAsking.value ? 'loading' : 'idle'
    }),
    /** The newest question has no answer, so what is known may be old. */
    hasFailed: computed(() => hasFailed.value),
    /** What the platform said instead of an answer. */
    refusal: computed(() => refusal.value),
    isAsking: computed(() => isAsking.value),
    load,
  }
}

/** As much of it as `LoadStatus` needs. */
export type Loading = Pick<ReturnType<typeof useLoaded>, 'state' | 'load'> & {
  /** What the platform said instead of an answer, or the same in words. */
  refusal?: Readonly<Ref<ApiResponse | string | undefined>>
}

/** As much of it as tells why there is nothing. */
export type Failing = Pick<ReturnType<typeof useLoaded>, 'state' | 'refusal'>
