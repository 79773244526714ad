import { computed, hasInjectionContext, inject, onScopeDispose, ref, shallowReactive, watch } from 'vue'
import { pageKey } from '@/host/page'
import { useConnection } from '@/store/connection'
import { useNotice } from '@/store/notice'
import { forThisLogin, useSession } from '@/store/session'
import { sessionEnd } from '@/store/session-life'
import { waitFor } from './patience'

/** When a question is asked, and asked again. */
export interface Occasions<Subject, Known> {
  /**
   * What the question is about, such as an account or a coin. With another one, what was known is unknown at once, and
   * the question is asked anew; nothing is asked while it is undefined.
   */
  of?: () => Subject | undefined
  /** For a subject that is typed: it is asked about once that has stayed the same for so many milliseconds. */
  after?: number
  /** Who isn't signed in may ask as well. */
  visitors?: boolean
  /** While it says no, such as for a tab that isn't open, nothing is asked, and what is known stays. */
  shown?: () => boolean
  /** For what hardly ever changes: an answer holds for so many milliseconds, whatever happens meanwhile. */
  lifetime?: number
  /**
   * It is asked again so many milliseconds after an answer, where half a minute is too long. A function names them by
   * what is known, and none once nothing is under way any more.
   */
  every?: number | ((known: Known) => number | false | undefined)
}

interface Screen<Known> {
  /** Asks without a sign of it. `isWanted` when the user has pulled the page down, or comes to it. */
  ask(isWanted?: boolean): unknown
  known(): Known | undefined
  forget(): void
}

interface Answering<Answer> {
  /** Of questions about the same, an older answer counts until a younger one has come. */
  about: string
  /** False for a refusal. */
  take(answer: Answer): boolean
  /** There is no answer, or none yet after a while. */
  fail(answer?: Answer): void
}

/**
 * Orders for money whose outcome isn't on screen yet. The platform books them before it answers: until then their user sees
 * what was there when they confirmed, and not that the rest no longer pays for it.
 */
export const ordersUnderWay = shallowReactive(new Set<unknown>())

/** The platform may tell of a change late, unheard or never: what stands on screen gets no older than this. */
const net = 30_000

/** How long after a failure it is tried again by itself, longer each time. */
const pauses = [2000, 4000, 8000, 15_000, 30_000]

const nameOf = (subject: unknown): string | undefined => JSON.stringify(subject)
const unreadable = (error: unknown): undefined => void console.error(error)

/**
 * The one life cycle of what stands on screen. It is asked for with each subject and login; again when the page or the
 * app is shown, the network is back, the platform tells of news or may have done so unheard; by itself after a failure;
 * and half a minute after each answer, or sooner where that is wished. While the page is hidden nothing is asked, and
 * made up for when it is shown.
 */
export function useRenewal<Subject, Known>(
  {
    of = () => true as Subject,
    after,
    visitors = false,
    shown = () => true,
    lifetime = 0,
    every,
  }: Occasions<Subject, Known>,
  screen: Screen<Known>,
) {
  const session = useSession()
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  const subject = computed(() => (visitors || session.isLogin ? nameOf(of()) : undefined))
  const isAsking = ref(false)
  /** What is asked more often, such as a price, goes on. */
  const isHeld = () => !every && ordersUnderWay.size > 0
  let newest = { about: '', number: 0 }
  let answered = 0
  let answeredAt = 0
  let isLate = false
  let isDue = false
  let failures = 0
  let isLeft = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function wait(pause: number | false | undefined): void {
    clearTimeout(timer)
    if (pause && Number.isFinite(pause)) timer = setTimeout(() => askAgain(), pause)
  }

  /** One question at a time. Its answer may be older than the news; one that is late holds up no other. */
  function askAgain({ isNews = false, isWanted = false } = {}): void {
    if (subject.value === undefined) return
    const isBusy = isAsking.value && !isLate
    if (isBusy) isDue ||= isNews
    else isDue = page?.isShown === false || !shown() || isHeld()
    if (!isBusy && !isDue) screen.ask(isWanted)
  }

  function goOn(): void {
    const known = screen.known()
    if (isDue) return askAgain()
    const named = typeof every === 'function' ? known !== undefined && every(known) : every
    wait(lifetime ? named : Math.min(named || net, net))
  }

  function tryAgainLater(): void {
    wait(pauses[Math.min(failures++, pauses.length - 1)])
  }

  async function ask<Answer>(question: Promise<Answer>, { about, take, fail }: Answering<Answer>): Promise<void> {
    if (isLeft) return
    if (about !== newest.about) answered = newest.number
    const mine = (newest = { about, number: newest.number + 1 })
    isAsking.value = true
    isLate = false
    clearTimeout(timer)
    const answer = await waitFor(forThisLogin(question).catch(unreadable), () => {
      if (mine !== newest || !isAsking.value) return
      isLate = true
      fail()
      tryAgainLater()
    })
    if (mine.number <= answered) return
    const isTaken = answer !== undefined && take(answer)
    // A failure says nothing while a younger question is under way.
    if (!isTaken && mine !== newest) return
    // A younger one is still under way, or has failed and is tried again.
    if (mine === newest) isAsking.value = false
    if (isTaken) {
      answered = mine.number
      answeredAt = Date.now()
      failures = 0
      if (mine === newest) goOn()
    } else {
      fail(answer)
      tryAgainLater()
    }
  }

  function forget(): void {
    clearTimeout(timer)
    answered = newest.number
    answeredAt = failures = 0
    isAsking.value = isDue = false
    screen.forget()
  }
  onScopeDispose(sessionEnd.add(forget))

  const [notice, connection] = [useNotice(), useConnection()]
  const isNew = () => Date.now() - answeredAt < lifetime
  const onNews = () => isNew() || askAgain({ isNews: true })
  watch(
    () => notice.globalNoticePopup,
    // It is also cleared, at the end of a login for one, and then there is nothing to ask for.
    popup => popup.show && onNews(),
  )
  watch(() => connection.gaps, onNews)
  watch(isHeld, () => isDue && askAgain())
  addEventListener('online', onNews)
  const comeBack = () => (isDue || !isNew()) && askAgain({ isWanted: true })
  watch(shown, isShown => isShown && comeBack())
  const forgetPage = [
    page?.events.show.add(comeBack),
    page?.events.pullDown.add(() => (subject.value !== undefined && shown() ? screen.ask(true) : undefined)),
  ]
  onScopeDispose(() => {
    forget()
    isLeft = true
    for (const leave of forgetPage) leave?.()
    removeEventListener('online', onNews)
  })

  return {
    subject,
    isAsking,
    ask,
    /** Asks for each subject and login, now and whenever there is another. */
    begin(first: () => unknown) {
      function start(): void {
        forget()
        if (subject.value === undefined || !shown()) return
        if (after) wait(after)
        else first()
      }
      watch([subject, () => session.token], start, { immediate: true })
    },
  }
}
