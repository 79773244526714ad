import { computed, type Ref, ref, shallowRef } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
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
  { of = () => true as Subject, holds, ...occasions }: Options<Subject, NoInfer<Result>> = {},
) {
  const known = shallowRef<{ subject: string; result: Result }>()
  const refusal = shallowRef<ApiResponse>()
  const hasFailed = ref(false)
  let end: ReturnType<typeof setTimeout> | undefined

  const renewal = useRenewal<Subject, Result>(
    { of, ...occasions },
    {
      ask: fetchAnswer,
      known: (): Result | undefined => current.value?.result,
      forget() {
        clearTimeout(end)
        known.value = refusal.value = undefined
        hasFailed.value = false
      },
    },
  )
  const { subject, isAsking } = renewal
  const current = computed(() => (known.value?.subject === subject.value ? known.value : undefined))

  /** Gives the answer, if there is one that counts. */
  async function fetchAnswer(): Promise<Result | undefined> {
    const about = subject.value
    if (about === undefined) return undefined
    let found: Result | undefined
    await renewal.ask(ask(of() as Subject, { isQuiet: true }), {
      about,
      take(answer) {
        if (answer?.code !== 200) return false
        found = answer.result
        known.value = { subject: about, result: answer.result }
        refusal.value = undefined
        hasFailed.value = false
        clearTimeout(end)
        if (holds) end = setTimeout(() => (known.value = undefined), holds)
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
