import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { useDeadline } from '@/kit/deadline'
import { useLatest } from '@/kit/latest'
import { useRepeated } from '@/kit/repeat'
import { dec, type Figure } from '@/lib/decimal'
import { forThisLogin } from '@/store/session'
import { type Pairing, usePair } from './pair'
import type { RfqRequest } from './records'
import { createRequest, type Exchange, priceOf, type QuoteWish } from './request'

/** What the platform will exchange, to the last digit, until it expires. */
export interface Quote extends Exchange {
  id: string
  paid: Figure
  received: Figure
  /** Units received for one unit paid. */
  rate: Figure
  /** On the platform's clock, in milliseconds. */
  expiresAt: number
  request: RfqRequest
}

/** Why there is none; the code tells what would help, such as more balance or a verification. */
export interface QuoteRefusal {
  /** 0 when no answer came. */
  code: number
  message: string
}

/** The platform has no quote for this at present. */
const noQuote = 19010

const isSame = (a: Exchange | undefined, b: Exchange) => a?.pay === b.pay && a.receive === b.receive

interface Options {
  /** Milliseconds after the last change of the wish. */
  delay?: number
  /** Asks anew when a quote is so many milliseconds old, as long as the page is shown. */
  renewEvery?: number
  /** Not while this says no, such as when the user reads a quote on its confirmation. */
  mayRenew?: () => boolean
  /** For a form that has to know the pair before it wishes anything. */
  pairing?: Pairing
  supportSplitOrderStatus?: boolean
  /** Only tells what would be paid, also to somebody who isn't signed in. */
  isOpen?: boolean
}

/**
 * A quote for what the user wishes at present, and for nothing else: with any change of amount, side or currency the old
 * one is gone at once, and an answer to an earlier question counts for nothing. `wish` gives nothing while the form is
 * incomplete.
 */
export function useQuote(wish: () => QuoteWish | undefined, options: Options = {}) {
  const {
    delay = 500,
    renewEvery,
    mayRenew = () => true,
    supportSplitOrderStatus,
    isOpen,
    pairing = usePair(wish),
  } = options
  const quote = shallowRef<Quote>()
  const refusal = shallowRef<QuoteRefusal>()
  const isAsking = ref(false)
  const latest = useLatest()
  let quotedAt = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  /** Asks anew for what is wished; the old quote stays until the answer has come. Gives the new one. */
  async function refresh(): Promise<Quote | undefined> {
    clearTimeout(timer)
    const wanted = wish()
    if (!wanted) return undefined
    isAsking.value = true
    const reply = await latest(ask(wanted))
    if (!reply) return undefined
    isAsking.value = false
    quotedAt = performance.now()
    const { answer } = reply
    quote.value = 'id' in answer ? answer : undefined
    refusal.value = 'id' in answer ? undefined : answer
    return quote.value
  }

  async function ask(wanted: QuoteWish): Promise<Quote | QuoteRefusal> {
    const match = await pairing.load()
    const request = createRequest(match, wanted, supportSplitOrderStatus)
    if (!request) return { code: match ? noQuote : 0, message: '' }
    const reply = await forThisLogin(isOpen ? $api.unAuthRfq(request) : $api.Askrfq(request))
    if (reply?.code !== 200 || !reply.result?.rfqId) return { code: reply?.code ?? 0, message: reply?.msg ?? '' }
    const { rfqId, sellAmount, finalAddCoinAmount, viewPrice, validRfqExpireTime } = reply.result
    return {
      id: rfqId,
      pay: wanted.pay,
      receive: wanted.receive,
      paid: sellAmount,
      received: finalAddCoinAmount,
      rate: viewPrice,
      expiresAt: Number(validRfqExpireTime) * 1000,
      request,
    }
  }

  /** After every attempt to order: a quote serves once. */
  function drop(): void {
    clearTimeout(timer)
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
      timer = setTimeout(refresh, delay)
    },
    { immediate: true, flush: 'sync' },
  )
  if (renewEvery) {
    const isDue = () => quote.value && !isAsking.value && performance.now() - quotedAt >= renewEvery
    useRepeated(() => isDue() && mayRenew() && refresh(), 250)
  }

  const { seconds, isOver } = useDeadline(() => quote.value?.expiresAt)
  return {
    quote: computed(() => quote.value),
    refusal: computed(() => refusal.value),
    isAsking: computed(() => isAsking.value),
    /** Until it expires. */
    seconds,
    isExpired: isOver,
    /** The platform's pair, with its limits; nothing for a transfer. */
    pair: pairing.pair,
    /** What an order without a quote sends, such as one that waits for its price; nothing until the pair is known. */
    requestFor: (wanted: QuoteWish) =>
      isSame(wish(), wanted) ? createRequest(pairing.match.value, wanted, supportSplitOrderStatus) : undefined,
    /** What one of a coin costs in the other currency, by this quote. */
    priceOf: (coin: string) => quote.value && priceOf(coin, quote.value, quote.value.rate),
    refresh,
    drop,
  }
}
