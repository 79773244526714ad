import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api, serverNow } from '@/api'
import { onPageShow } from '@/host/page'
import { t } from '@/i18n'
import { useDeadline } from '@/kit/deadline'
import { useLatest } from '@/kit/latest'
import { causeOf, type Refusal, refusalText } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import { dec, type Figure } from '@/lib/decimal'
import { forThisLogin } from '@/store/session'
import { inTime, type Pairing, retryEvery, usePair } from './pair'
import type { RfqRequest } from './records'
import { createRequest, createWaiting, type Exchange, priceOf, type QuoteWish } from './request'

/** What the platform will exchange, to the last digit, until it expires. */
export interface Quote extends Exchange {
  id: string
  paid: Figure
  received: Figure
  /** Held back until the order is carried out, where that is more than what is paid. */
  frozen?: Figure
  /** Units received for one unit paid. */
  rate: Figure
  /** On the platform's clock, in milliseconds; nothing while only the platform knows. */
  expiresAt?: number
  request: RfqRequest
}

/** The next quote is asked for so long before the present one ends, so that one always holds. */
const lead = 2000

/** The platform has no quote for this at present. */
const noQuote = 19010

/** Without a cause, or while there is just no price, asking again can help. All others wait for the user. */
function mayPass(refusal: Refusal): boolean {
  const cause = causeOf(refusal, 'quote')
  return cause === undefined || cause === 'noQuote' || cause === 'expired'
}

/** The platform's own words for a low balance speak of the quote. */
const textOf = (refusal: Refusal) =>
  causeOf(refusal, 'quote') === 'balance'
    ? t('pr.insufficientBalanceNew')
    : refusalText(refusal, t('refusal.noQuote'), 'quote')

const isSame = (a: Exchange | undefined, b: Exchange) => a?.pay === b.pay && a.receive === b.receive

interface Options {
  /** Milliseconds after the last change of the wish. */
  delay?: number
  /** Asks anew when a quote is so many milliseconds old, as long as the page is shown. */
  renewEvery?: number
  /** For a form that has to know the pair before it wishes anything. */
  pairing?: Pairing
  supportSplitOrderStatus?: boolean
  /** Only tells what would be paid, also to somebody who isn't signed in. */
  isOpen?: boolean
}

/**
 * A quote for what the user wishes at present, and for nothing else: with any change of amount, side or currency the old
 * one is gone at once, and an answer to an earlier question counts for nothing. `wish` gives nothing while the form is
 * incomplete. One that was lost is asked for again by itself, until there is one.
 */
export function useQuote(wish: () => QuoteWish | undefined, options: Options = {}) {
  const { delay = 500, renewEvery = Infinity, supportSplitOrderStatus, isOpen, pairing = usePair(wish) } = options
  const quote = shallowRef<Quote>()
  const { seconds, isOver } = useDeadline(() => quote.value?.expiresAt)
  /** Why there is none. The code is 0 when no answer came. */
  const refusal = shallowRef<Refusal>()
  const isAsking = ref(false)
  const latest = useLatest()
  const holds: (() => boolean)[] = []
  let dueAt = Infinity
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  function renewalOf({ expiresAt = Infinity }: Quote): number {
    const left = Math.max(expiresAt - serverNow() - lead, lead)
    return renewEvery === Infinity ? renewEvery : Math.min(renewEvery, left)
  }

  async function askAnew(isQuiet: boolean): Promise<Quote | undefined> {
    clearTimeout(timer)
    const wanted = wish()
    if (!wanted || !dec.isPositive(wanted.amount)) return undefined
    isAsking.value = true
    const reply = await latest(ask(wanted, isQuiet))
    if (!reply) return undefined
    isAsking.value = false
    const { answer } = reply
    const hasCome = 'id' in answer
    dueAt = performance.now() + (hasCome ? renewalOf(answer) : retryEvery)
    // The old one is as good as before while it holds.
    if (!hasCome && quote.value && !isOver.value && mayPass(answer)) return quote.value
    quote.value = hasCome ? answer : undefined
    // The same refusal as before is no news.
    const { code, msg } = refusal.value ?? {}
    const isKnown = isQuiet && !hasCome && refusal.value && code === answer.code && msg === answer.msg
    if (!isKnown) refusal.value = hasCome ? undefined : answer
    return quote.value
  }

  async function ask(wanted: QuoteWish, isQuiet: boolean): Promise<Quote | Refusal> {
    const match = await pairing.load()
    const request = createRequest(match, wanted, supportSplitOrderStatus)
    if (!request) return match ? { code: noQuote } : (pairing.refusal.value ?? { code: 0 })
    const options = { ...inTime(), isQuiet }
    const reply = await forThisLogin(isOpen ? $api.unAuthRfq(request, options) : $api.Askrfq(request, options))
    if (reply?.code !== 200 || !reply.result?.rfqId) return { code: reply?.code ?? 0, msg: reply?.msg }
    const { rfqId, sellAmount, finalAddCoinAmount, frozenAmount, viewPrice, validRfqExpireTime } = reply.result
    return {
      id: rfqId,
      pay: wanted.pay,
      receive: wanted.receive,
      paid: sellAmount,
      received: finalAddCoinAmount,
      frozen: frozenAmount,
      rate: viewPrice,
      expiresAt: validRfqExpireTime && validRfqExpireTime * 1000,
      request,
    }
  }

  /** After every attempt to order: a quote serves once. */
  function drop(): void {
    clearTimeout(timer)
    dueAt = Infinity
    quote.value = refusal.value = undefined
    isAsking.value = false
    // Whatever is still on its way answers an earlier question.
    void latest(Promise.resolve())
  }

  const contentOf = (wanted: QuoteWish | undefined) =>
    wanted && dec.isPositive(wanted.amount)
      ? [wanted.pay, wanted.receive, wanted.counts, dec.plain(wanted.amount), JSON.stringify(wanted.sendTo)].join()
      : ''
  watch(
    () => contentOf(wish()),
    content => {
      drop()
      if (!content) return
      isAsking.value = true
      timer = setTimeout(() => askAnew(false), delay)
    },
    { immediate: true, flush: 'sync' },
  )

  const isDue = () => !isAsking.value && performance.now() >= dueAt && (!refusal.value || mayPass(refusal.value))
  useRepeated(() => isDue() && !holds.some(isHeld => isHeld()) && askAnew(true), 250)
  // What was in the way, such as a missing verification, may be gone.
  onPageShow(() => refusal.value && askAnew(true))

  return {
    /** The newest, also when it has run out. */
    quote: computed(() => quote.value),
    /** While it holds. */
    current: computed(() => (isOver.value ? undefined : quote.value)),
    refusal: computed(() => refusal.value),
    /** Why there is none, in words. */
    problem: computed(() => refusal.value && textOf(refusal.value)),
    isAsking: computed(() => isAsking.value),
    /** Until it expires. */
    seconds,
    isExpired: isOver,
    /** The platform's pair, with its limits; nothing for a transfer. */
    pair: pairing.pair,
    /** What an order sends that waits for the price of one `coin`; nothing until the pair is known. */
    requestFor: (wanted: QuoteWish, coin: string) =>
      isSame(wish(), wanted) ? createWaiting(pairing.match.value, wanted, coin) : undefined,
    /** What one of a coin costs in the other currency, by this quote and only while it holds. */
    priceOf: (coin: string) =>
      quote.value && !isOver.value ? priceOf(coin, quote.value, quote.value.rate) : undefined,
    /** Asks anew for what is wished; the old quote stays until the answer has come. Gives the new one. */
    refresh: () => askAnew(false),
    drop,
    /** Nothing is asked by itself while this says so, such as when the user reads the quote on a confirmation. */
    holdWhile: (isHeld: () => boolean) => void holds.push(isHeld),
  }
}

export type Quoting = ReturnType<typeof useQuote>
