import type { ComputedRef } from 'vue'
import { $api } from '@/api'
import type { Refusal } from '@/kit/refusal'
import type { Quoting } from '@/money/quotes/quote'
import { useQuotedOrder } from '@/money/quotes/quoted-order'
import type { RfqOrderResult } from '@/money/quotes/records'
import { standingOrders } from './leave'
import { sentRows } from './order-texts'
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

interface Options {
  quoting: Quoting
  /** The order for the newest quote, or for a target price. */
  next: ComputedRef<TradeOrder | undefined>
  done: (outcome: Outcome, order: TradeOrder, orderId: string) => void
  help: (refusal: Refusal) => boolean
  /** Balances may have changed, whatever the outcome. */
  settled?: () => void
  /** The confirmation is a page of its own, and so always open. */
  isPage?: boolean
}

/** The confirmation of a trade, whose price is renewed under the user's eyes. */
export function useTradeOrder({ quoting, next, done, isPage = false, ...options }: Options) {
  const order = useQuotedOrder<TradeOrder, TradeResult>({
    ...options,
    quoting,
    next: () => next.value,
    renewsItself: true,
    isPage,
    about: sent => ({ rows: sentRows(sent), records: sent.quoteId ? undefined : standingOrders }),
    send,
    done(result, sent) {
      const outcome = outcomeOf(sent, result?.orderStatus)
      done(outcome, sent, result?.orderId || result?.id || '')
      if (isPage && outcome === 'notFilled') void order.open()
    },
  })

  return order
}

export type TradeConfirmation = ReturnType<typeof useTradeOrder>
