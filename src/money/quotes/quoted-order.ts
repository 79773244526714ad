import { computed, ref, watch } from 'vue'
import { onPageShow, usePage } from '@/host/page'
import { t } from '@/i18n'
import { causeOf, type Refusal, showRefusal } from '@/kit/refusal'
import { dec, type Figure } from '@/lib/decimal'
import { type OrderOptions, useOrder } from '../order/order'
import type { Quoting } from './quote'
import { useQuoteLife } from './quote-life'

/** What a quote binds. An order that waits for its price, or needs no exchange, has no quote and never runs out. */
export interface AtQuote {
  quoteId?: string
  /** On the platform's clock, in milliseconds. */
  expiresAt?: number
  paid: Figure
  received: Figure
}

export interface QuotedOptions<Order, Result> extends OrderOptions<Order, Result> {
  quoting: Quoting
  /** The order for what stands there now; nothing without a quote that holds. */
  next: () => Order | undefined
  /** Opens what helps after a refusal of a quote or an order, such as a verification; says whether there is such a thing. */
  help?: (refusal: Refusal) => boolean
  /** A new quote takes the place of one that runs out under the user's eyes; otherwise a tap asks for it. */
  renewsItself?: boolean
  /** The confirmation is a page of its own: it is open from the start, and again after every refusal. */
  isPage?: boolean
}

/**
 * An order at a quote. What the user confirms is one order at one quote, which stays as it is until it runs out. Then
 * another one takes its place, is seen, and only then sent. Each quote serves for one attempt.
 */
export function useQuotedOrder<Order extends AtQuote, Result>(options: QuotedOptions<Order, Result>) {
  const { quoting, next, help = () => false, isPage = false, renewsItself = isPage } = options
  const page = usePage()
  /** The new quote gives less or costs more than the one before it. */
  const isWorse = ref(false)

  const order = useOrder<Order, Result>({
    ...options,
    refused(answer, sent) {
      const subject = sent.quoteId ? 'quote' : undefined
      if (options.refused) options.refused(answer, sent)
      else if (!help(answer)) showRefusal(answer, t('order.refused'), subject)
      if (isPage || causeOf(answer, subject) === 'expired') void open(sent)
      else void quoting.refresh()
    },
    settled() {
      quoting.drop()
      options.settled?.()
    },
  })
  const life = useQuoteLife(() => order.order.value)
  quoting.holdWhile(() => order.isSending.value || (order.isConfirming.value && !renewsItself))
  watch(quoting.refusal, refusal => refusal && help(refusal))

  /** `seen` is the order in whose place this one comes. */
  function show(made: Order, seen?: Order): void {
    order.confirm(made)
    if (seen && seen.quoteId === made.quoteId) return
    const isLess = dec.compare(made.received, seen?.received) === -1
    isWorse.value = isLess || dec.compare(made.paid, seen?.paid) === 1
  }

  /** Shows what will be sent; asks for a quote first where none holds. */
  async function open(seen?: Order): Promise<void> {
    if (!next()) await quoting.refresh()
    const made = next()
    if (made) show(made, seen)
  }

  const isRenewing = ref(false)
  /** What it finds is shown in the open confirmation; without a quote the form says why there is none. */
  async function renew(): Promise<void> {
    if (isRenewing.value) return
    isRenewing.value = true
    await quoting.refresh()
    isRenewing.value = false
    if (!order.isConfirming.value) return
    const made = next()
    if (made) show(made, order.order.value)
    else if (!renewsItself) order.isConfirming.value = false
  }

  if (isPage) void open()
  if (renewsItself) {
    watch(next, made => made && (isPage || order.isConfirming.value) && show(made, order.order.value))
    const isOver = () => order.isConfirming.value && life.isOver.value
    watch(isOver, isNow => isNow && page.isShown && renew())
    onPageShow(() => isOver() && renew())
  }

  return {
    ...order,
    life,
    isWorse: computed(() => isWorse.value),
    isRenewing: computed(
      () => isRenewing.value || (renewsItself && Boolean(order.order.value?.quoteId) && quoting.isAsking.value),
    ),
    /** It has run out, and no other one takes its place by itself. */
    isOver: computed(() => life.isOver.value && (!renewsItself || quoting.refusal.value !== undefined)),
    /** Why there is no other one. */
    problem: quoting.problem,
    confirm(): void {
      const made = next()
      if (made) show(made)
    },
    open,
    renew,
    /** Sends what is on screen. What has run out meanwhile isn't sent, and its confirmation says so. */
    async send(secret?: string): Promise<void> {
      if (life.holds()) await order.send(secret)
    },
  }
}

/** What a confirmation shows of it, whatever is ordered. */
export type QuotedConfirmation = Pick<
  ReturnType<typeof useQuotedOrder>,
  'order' | 'isConfirming' | 'life' | 'isWorse' | 'isOver' | 'problem' | 'isRenewing' | 'renew'
>
