import type { ComputedRef } from 'vue'
import { $api } from '@/api'
import type { Refusal } from '@/kit/refusal'
import { useExchangeOrder } from '@/money/quotes/exchange-order'
import type { Quoting } from '@/money/quotes/quote'
import { standingOrders } from './leave'
import { sentRows } from './order-texts'
import { type Outcome, type TradeOrder, triggerPriceOf } from './trade'

async function wait(order: TradeOrder) {
  const { request, frequency } = order
  const { supportSplitOrderStatus: _, ...rest } = request
  return $api.addSubscription({ ...rest, triggerPrice: triggerPriceOf(order) ?? '', rept: frequency, frequency })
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
  return useExchangeOrder<TradeOrder>({
    ...options,
    quoting,
    next: () => next.value,
    renewsItself: true,
    isPage,
    about: sent => ({
      rows: sentRows(sent),
      // What is exchanged at once never stands among the orders that wait or go on.
      records: sent.frequency === 'no' && (sent.quoteId || sent.isReached) ? undefined : standingOrders,
    }),
    terms: ({ frequency, request }) => ({ rept: frequency, rfqRequestJson: JSON.stringify(request), payType: 'FUND' }),
    done: (sent, orderId) => done(sent.frequency === 'no' ? 'filled' : 'begun', sent, orderId),
    waiting: { send: wait, done: sent => done('placed', sent, '') },
  })
}

export type TradeConfirmation = ReturnType<typeof useTradeOrder>
