import { type ComputedRef, onScopeDispose, ref, watch } from 'vue'
import { $api } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { dec } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import type { useQuote } from '@/money/quotes/quote'
import type { RfqOrderResult } from '@/money/quotes/records'
import { type Outcome, outcomeOf, type TradeOrder, triggerPriceOf } from './trade'

type TradeResult = RfqOrderResult | null

async function send(order: TradeOrder) {
  const { request, frequency, quoteId } = order
  if (quoteId) {
    const rfqRequestJson = JSON.stringify(request)
    return $api.addOrder({ requestForQuoteId: quoteId, rept: frequency, rfqRequestJson, payType: 'FUND' })
  }
  const { supportSplitOrderStatus: _, ...rest } = request
  const triggerPrice = triggerPriceOf(order) ?? ''
  const reply = await $api.addSubscription({ ...rest, triggerPrice, rept: frequency, frequency })
  return reply && { ...reply, result: null }
}

/** The quote had run out by the platform's clock. The same code tells of a balance that is too low. */
const isTooLate = (code: number, message: string) => code === 9999 && !message.includes('不足')

interface Options {
  session: ReturnType<typeof useQuote>
  /** The order for the newest quote, or for a target price. */
  next: ComputedRef<TradeOrder | undefined>
  done: (outcome: Outcome, order: TradeOrder, orderId: string) => void
  /** Some regions ask for a risk disclosure before the first order. */
  mustDisclose: () => void
  /** Balances may have changed, whatever the outcome. */
  settled?: () => void
  /** The confirmation is a page of its own, and so always open. */
  isPage?: boolean
}

/** So long a new price stands there before a tap can mean it. */
const timeToSee = 600

/**
 * The confirmation of a trade. A quote that runs out meanwhile is replaced by a new one, which the user sees before
 * anything is sent; each serves for one attempt.
 */
export function useTradeOrder({ session, next, done, mustDisclose, settled, isPage }: Options) {
  const page = usePage()
  /** A new quote gives less or costs more than the one before it. */
  const isWorse = ref(false)
  const isFresh = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  const order = useOrder<TradeOrder, TradeResult>({
    send,
    done(result, sent) {
      const outcome = outcomeOf(sent, result?.orderStatus)
      done(outcome, sent, result?.orderId || result?.id || '')
      if (isPage && outcome === 'notFilled') void begin()
    },
    refused({ code, msg }) {
      if (code === 14_300) mustDisclose()
      else showToast(msg || t('trade.failed'), { icon: 'error' })
      if (isPage || isTooLate(code, msg)) void begin()
    },
    settled() {
      session.drop()
      settled?.()
    },
  })

  /** In the place of the order that stood there before, which may have been refused. */
  function show(made: TradeOrder): void {
    const before = order.order.value
    order.confirm(made)
    if (!before || before.quoteId === made.quoteId) return
    isWorse.value = dec.compare(made.received, before.received) === -1 || dec.compare(made.paid, before.paid) === 1
    isFresh.value = true
    clearTimeout(timer)
    timer = setTimeout(() => (isFresh.value = false), timeToSee)
  }

  async function begin(): Promise<void> {
    if (!next.value) await session.refresh()
    if (next.value) show(next.value)
  }

  watch(next, made => {
    if (made && (isPage || order.isConfirming.value)) show(made)
  })
  if (isPage) void begin()
  const isOver = () => session.isExpired.value && order.isConfirming.value
  watch(isOver, isNow => isNow && page.isShown && session.refresh())
  onPageShow(() => isOver() && session.refresh())

  return {
    ...order,
    isWorse,
    confirm(made: TradeOrder): void {
      isWorse.value = false
      order.confirm(made)
    },
    /** Sends what is on screen, or asks anew when that no longer holds. */
    sendConfirmed(): void {
      const shown = order.order.value
      const isQuoted = shown?.quoteId === session.quote.value?.id && !session.isExpired.value
      const holds = shown && (!shown.quoteId || isQuoted)
      if (holds) void order.send()
      else void session.refresh()
    },
    /** Between two quotes, and until the new one can have been read. */
    isRenewing: () => Boolean(order.order.value?.quoteId) && (session.isAsking.value || isFresh.value),
  }
}

export type TradeConfirmation = ReturnType<typeof useTradeOrder>
