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
  /** The platform took the order, and nothing was exchanged. */
  notFilled: (order: Order) => unknown
  /** For an order without a quote, which waits for its price. */
  waiting?: { send: (order: Order) => Promise<Answer<unknown>>; done: (order: Order) => unknown }
}

/** Exchanges money at a quote. That the platform took an order doesn't mean that it was filled. */
export function useExchangeOrder<Order extends AtQuote>(options: Options<Order>) {
  const { terms, done, notFilled, waiting, ...rest } = options
  return useQuotedOrder<Order, RfqOrderResult | null>({
    ...rest,
    async send(order, secret) {
      if (order.quoteId) return $api.addOrder({ requestForQuoteId: order.quoteId, ...terms?.(order, secret) })
      const reply = await waiting?.send(order)
      return reply && { ...reply, result: null }
    },
    done(result, order) {
      if (!order.quoteId) return waiting?.done(order)
      if (outcomeOf('exchange', result?.orderStatus) === 'done') return done(order, result?.orderId || result?.id || '')
      // The form stays, and its quote is used up.
      void options.quoting.refresh()
      return notFilled(order)
    },
  })
}
