import { computed, onScopeDispose, type Ref, ref, shallowRef } from 'vue'
import { type ApiResponse, type RequestOptions, serverNow } from '@/api'
import { onBackPress, onPageShow } from '@/host/page'
import { hideToast } from '@/host/toast'
import { t } from '@/i18n'
import { waitFor } from '@/kit/patience'
import { usePlace } from '@/kit/place'
import { showRefusal, tellSignedOut } from '@/kit/refusal'
import { switchTabbar } from '@/router/tabs'
import { sessionEnd } from '@/store/session-life'
import { type Answer, letGo, sendOnce, signedOut } from './sending'
import { type OrderSummary, unanswered } from './unanswered'

export interface OrderOptions<Order, Result> {
  /** What was sent, for as long as nobody knows what became of it. */
  about: (order: Order) => OrderSummary
  /**
   * One request. `secret` came last, such as the PIN as it was encrypted, and is kept nowhere. Where it takes several
   * steps, each has to get `options`: with them nothing is sent any more once the user has read that nobody knows.
   */
  send: (order: Order, secret: string, options: RequestOptions) => Promise<Answer<Result>>
  /** It was carried out. Should another page lie above this one, it waits until the user is back. */
  done: (result: Result, order: Order) => unknown
  /** It was not. Without this the user reads the platform's reason, and the form stays as it was. */
  refused?: (answer: ApiResponse<Result>, order: Order) => unknown
  /** Whatever the outcome: balances and records may have changed. */
  settled?: () => unknown
  /** The sheet on which it is made, and which ends with the login. */
  sheet?: Ref<boolean>
}

/**
 * An order for money, from its confirmation to a definite answer. What the user confirms is a copy that nothing changes
 * any more, and that copy is sent, once for each confirmation. Without an answer nobody knows whether it was carried
 * out: then `isUnknown` has the page say so (`OrderUnknownPage`), and nothing is sent again by itself. The same order joins it
 * until its user has left that notice; after that it is a new one.
 */
export function useOrder<Order extends object, Result>(options: OrderOptions<Order, Result>) {
  const { about, send, done, refused, settled, sheet } = options
  const { isOnTop } = usePlace()
  const order = shallowRef<Order>()
  const stage = ref<'form' | 'confirming' | 'sending' | 'unknown'>('form')
  let trace = ''
  let sent: Promise<Answer<Result>> | undefined
  let steps = new AbortController()
  let isOpen = true
  let waitingForUser: (() => void) | undefined
  onScopeDispose(() => {
    isOpen = false
    steps.abort()
    if (stage.value === 'unknown') forgetUnknown()
    else unanswered.release(trace)
  })
  // The page may stay, and nobody but the order's owner may read of it: they do when they sign in again.
  onScopeDispose(
    sessionEnd.add(() => {
      // A sheet that stays open after its order tells what became of that.
      const isAsking = stage.value === 'confirming' || (stage.value === 'form' && sheet?.value && !sent)
      if (isAsking && isOnTop()) tellSignedOut()
      unanswered.release(trace)
      waitingForUser = order.value = undefined
      stage.value = 'form'
      if (sheet) sheet.value = false
    }),
  )

  /** Shows what will be sent. */
  function confirm(wanted: Order): void {
    if (stage.value === 'sending' || stage.value === 'unknown') return
    order.value = Object.freeze(JSON.parse(JSON.stringify(wanted)) as Order)
    stage.value = 'confirming'
  }

  /** A user who has left the page since confirming wants nothing sent, whatever is passed or answered later. */
  async function sendConfirmed(secret = ''): Promise<void> {
    const confirmed = order.value
    if (!confirmed || !isOpen || stage.value !== 'confirming') return
    stage.value = 'sending'
    const mine = (trace = unanswered.keep(about(confirmed), serverNow()))
    steps = new AbortController()
    const options = { signal: steps.signal }
    sent = sendOnce(JSON.stringify(confirmed), () => send(confirmed, secret, options))
    // The user may have gone on to another order meanwhile.
    const isOnScreen = () => isOpen && order.value === confirmed
    const answer = await waitFor(sent, () => {
      if (!isOnScreen()) return
      tellUnknown()
      settled?.()
    })
    if (answer) unanswered.forget(mine)
    if (answer === signedOut) return tellSignedOut()
    if (!isOpen) return
    settled?.()
    if (isOnScreen()) finish(answer, confirmed)
  }

  function tellUnknown(): void {
    stage.value = 'unknown'
    steps.abort()
    // The page says more than the notice of a lost connection.
    hideToast()
  }

  /** The user has read that nobody knows, so what they confirm from now on is meant, also when it is the same. */
  function forgetUnknown(): void {
    unanswered.forget(trace)
    if (sent) letGo(sent)
  }

  function finish(answer: Answer<Result>, confirmed: Order): void {
    if (!answer) tellUnknown()
    else if (answer.code === 200) {
      whenOnTop(async () => {
        stage.value = 'form'
        try {
          await done(answer.result, confirmed)
        } catch (error) {
          console.error(error)
          // It was carried out: the form must not look as if it had not been.
          if (order.value === confirmed && stage.value === 'form') tellUnknown()
        }
      })
    } else {
      stage.value = 'form'
      if (refused) refused(answer, confirmed)
      else showRefusal(answer, t('order.refused'))
    }
  }

  /** The user knows that nobody knows, and looks at the form again. A late answer changes nothing there any more. */
  function leaveUnknown(): void {
    if (stage.value !== 'unknown') return
    forgetUnknown()
    order.value = undefined
    stage.value = 'form'
  }

  function whenOnTop(act: () => unknown): void {
    if (isOnTop()) act()
    else waitingForUser = act
  }
  onPageShow(() => {
    waitingForUser?.()
    waitingForUser = undefined
  })

  // Who goes back while it is on its way must not think that nothing has happened.
  onBackPress(() => {
    if (stage.value === 'unknown') switchTabbar({ tab: 'index' })
    else if (stage.value === 'sending') tellUnknown()
    else return false
    return true
  })

  return {
    /** The copy that the user sees and that is sent. */
    order: computed(() => order.value),
    /** Of that copy, for `OrderUnknownPage`. */
    summary: computed(() => order.value && about(order.value)),
    /** Bind it to the confirmation: closing that leads back to the form. */
    isConfirming: computed({
      get: () => stage.value === 'confirming',
      set: isShown => {
        if (!isShown && stage.value === 'confirming') stage.value = 'form'
      },
    }),
    isSending: computed(() => stage.value === 'sending'),
    isUnknown: computed(() => stage.value === 'unknown'),
    confirm,
    send: sendConfirmed,
    leaveUnknown,
  }
}
