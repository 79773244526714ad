import { computed, hasInjectionContext, inject, onScopeDispose, ref, shallowRef, watch } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
import { pageKey } from '@/host/page'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import { useLatest } from './latest'

/** `idle`: there is nothing to ask about, or nobody who may ask. */
export type LoadState = 'idle' | 'loading' | 'ready' | 'failed'

interface Options<Subject> {
  /**
   * What the question is about, such as an account or a coin. With another one, what was known is unknown at once, and
   * the question is asked anew; nothing is asked while it is undefined.
   */
  of?: () => Subject | undefined
  /** Who isn't signed in may ask as well. */
  visitors?: boolean
  /** An answer that is younger, in milliseconds, is not asked for again when the user comes back to the page. */
  lifetime?: number
  /** Asks again after so many milliseconds, while the page is on screen. */
  every?: number
  /** What is so many milliseconds old is unknown again, such as a price. */
  holds?: number
}

/** After so long without an answer the page says that it has failed; the answer still counts when it comes. */
const patience = 10_000

/** How long after a failure it is tried again by itself, longer each time. */
const pauses = [2000, 4000, 8000, 15_000, 30_000]
const pauseAfter = (failures: number) => pauses[Math.min(failures, pauses.length) - 1]

const nameOf = (subject: unknown): string | undefined => JSON.stringify(subject)
const unreadable = (error: unknown): undefined => void console.error(error)

/** Asks when the user comes back to the page or the line is back, and every so often where that is wished. */
function useOccasions(
  { ask, askAnew }: { ask: () => unknown; askAnew: () => unknown },
  isOld: () => boolean,
  every: number | undefined,
): void {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  const isOnScreen = () => !page || page.isShown
  const forgetPage = page?.events.show.add(() => isOld() && askAnew())
  const timer = every && setInterval(() => isOnScreen() && ask(), every)
  const onLine = () => isOnScreen() && askAnew()
  addEventListener('online', onLine)
  onScopeDispose(() => {
    forgetPage?.()
    clearInterval(timer)
    removeEventListener('online', onLine)
  })
}

/**
 * What the platform answers to a question, for as long as the page needs it. Only the newest answer counts, and only for
 * the login that asked. It is asked again for another subject or login, when the page is shown, when the line is back, by
 * itself after a failure, and by `load`. Should that fail, what was known stays.
 */
export function useLoaded<Result, Subject = true>(
  ask: (subject: Subject, options: RequestOptions) => Promise<ApiResponse<Result> | undefined>,
  { of = () => true as Subject, visitors = false, lifetime = 1000, every, holds }: Options<Subject> = {},
) {
  const session = useSession()
  const latest = useLatest()
  const known = shallowRef<{ subject?: string; result: Result; at: number }>()
  const refusal = shallowRef<ApiResponse>()
  const hasFailed = ref(false)
  const isAsking = ref(false)
  let isLate = false
  let failures = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  let end: ReturnType<typeof setTimeout> | undefined

  const subject = computed(() => (visitors || session.isLogin ? nameOf(of()) : undefined))
  const current = computed(() => (known.value?.subject === subject.value ? known.value : undefined))

  /** Gives the answer when it is the newest. */
  async function fetchAnswer(): Promise<Result | undefined> {
    clearTimeout(timer)
    const about = subject.value
    if (about === undefined) return undefined
    isAsking.value = true
    isLate = false
    timer = setTimeout(() => (isLate = hasFailed.value = true), patience)
    const reply = await latest(forThisLogin(ask(of() as Subject, { isQuiet: true })).catch(unreadable))
    if (!reply) return undefined
    clearTimeout(timer)
    isAsking.value = false
    const { answer } = reply
    hasFailed.value = answer?.code !== 200
    refusal.value = hasFailed.value ? answer : undefined
    if (answer?.code === 200) {
      failures = 0
      known.value = { subject: about, result: answer.result, at: Date.now() }
      clearTimeout(end)
      if (holds) end = setTimeout(() => (known.value = undefined), holds)
      return answer.result
    }
    timer = setTimeout(fetchQuietly, pauseAfter(++failures))
    return undefined
  }
  const fetchQuietly = () => void (isAsking.value || fetchAnswer())
  /** A question that is late by now went out on a line that is gone. */
  const fetchAnew = () => void ((isAsking.value && !isLate) || fetchAnswer())

  function load(): Promise<Result | undefined> {
    // Who taps "Try again" sees that it is tried.
    hasFailed.value = false
    return fetchAnswer()
  }

  function forget(): void {
    clearTimeout(timer)
    clearTimeout(end)
    // What is still on its way answers an earlier question.
    void latest(Promise.resolve())
    known.value = refusal.value = undefined
    hasFailed.value = isAsking.value = false
    failures = 0
  }
  onScopeDispose(forget)
  onScopeDispose(sessionEnd.add(forget))

  watch(
    [subject, () => session.token],
    () => {
      forget()
      void fetchAnswer()
    },
    { immediate: true },
  )
  useOccasions({ ask: fetchQuietly, askAnew: fetchAnew }, () => Date.now() - (current.value?.at ?? 0) > lifetime, every)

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
export type Loading = Pick<ReturnType<typeof useLoaded>, 'state' | 'load'>

/** As much of it as tells why there is nothing. */
export type Failing = Pick<ReturnType<typeof useLoaded>, 'state' | 'refusal'>
