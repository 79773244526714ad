import { $api } from '@/api'
import type { Answer } from '../order/sending'
import { outcomeOf } from '../outcome'
import { type AtQuote, type QuotedOptions, useQuotedOrder } from './quoted-order'
import type { RfqOrderRequest, RfqOrderResult } from './records'

interface Options<Order> extends Omit<QuotedOptions<Order, RfqOrderResult | null>, 'send' | 'done'> {
  /** What is sent beside the quote's number; the secret came last. */
  terms?: (order: Order, secret: string) => Omit<RfqOrderRequest, 'requestForQuoteId'>
  /** It was exchanged, as it was confirmed. */
  done: (order: Order, orderId: string) => unknown
  /** An order counts as filled only when the answer says so, and not by its code alone. */
  needsStatus?: boolean
  /** For an order without a quote, which waits for its price. */
  waiting?: { send: (order: Order) => Promise<Answer<unknown>>; done: (order: Order) => unknown }
}

/** Exchanges money at a quote. That the platform took an order doesn't mean that it was filled. */
export function useExchangeOrder<Order extends AtQuote>(options: Options<Order>) {
  const { terms, done, needsStatus = false, waiting, ...rest } = options
  const isFilled = (result: RfqOrderResult | null | undefined) =>
    result?.orderStatus ? outcomeOf('exchange', result.orderStatus) === 'done' : !needsStatus
  return useQuotedOrder<Order, RfqOrderResult | null>({
    ...rest,
    async send(order, secret) {
      if (!order.quoteId) {
        const reply = await waiting?.send(order)
        return reply && { ...reply, result: null }
      }
      const sent = { requestForQuoteId: order.quoteId, ...terms?.(order, secret) }
      const reply = await $api.addOrder(sent)
      // Whatever was taken may have moved money. Only an order that repeats goes on by itself.
      const isKnown = reply?.code !== 200 || isFilled(reply.result) || (sent.rept ?? 'no') !== 'no'
      return isKnown ? reply : undefined
    },
    done: (result, order) =>
      order.quoteId && isFilled(result) ? done(order, result?.orderId || result?.id || '') : waiting?.done(order),
  })
}
