import { computed, ref } from 'vue'
import { $api } from '@/api'
import { t } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import type { RfqOrderResult } from '@/money/quotes/records'
import { quantityDecimals } from '@/money/quotes/request'
import type { Stable } from './top-up'

const renewal = 15_000

interface Sale {
  quoteId: string
  received: Figure
}

/** Turns one stablecoin into the currency of a market. Each quote is used once, whatever comes of it. */
export function useConversion({ symbol, available }: Stable, currency: string, settled: () => void) {
  const exchange = { pay: symbol, receive: currency }
  const pairing = usePair(() => exchange)
  const decimals = computed(() => quantityDecimals(pairing.pair.value, symbol) ?? 8)
  const amount = ref(dec.plain(available) ?? '')
  /** What came of it, once it has been converted. */
  const received = ref<Figure>()
  const refusal = ref('')

  const order = useOrder<Sale, RfqOrderResult | null>({
    send: ({ quoteId }) => $api.addOrder({ requestForQuoteId: quoteId }),
    done: (_, sale) => (received.value = sale.received),
    refused(answer) {
      refusal.value = answer.msg || t('order.refused')
      void session.refresh()
    },
    settled() {
      session.drop()
      settled()
    },
  })
  const isOver = computed(() => received.value !== undefined || order.isUnknown.value)
  const isTooMuch = computed(() => dec.compare(amount.value, available) === 1)
  const wish = () =>
    isOver.value || isTooMuch.value
      ? undefined
      : { ...exchange, amount: dec.cut(amount.value, decimals.value) ?? '', counts: 'pay' as const }
  const session = useQuote(wish, {
    pairing,
    renewEvery: renewal,
    mayRenew: () => !order.isSending.value,
    supportSplitOrderStatus: true,
  })
  const quote = computed(() => (session.isExpired.value ? undefined : session.quote.value))

  const problem = computed(() => {
    if (isTooMuch.value || session.refusal.value?.code === 7777) return t('pr.insufficientBalanceNew')
    if (!pairing.isTradable.value) return t('stockOrder.notConvertible', { coin: symbol, currency })
    const { code, message } = session.refusal.value ?? {}
    return code === undefined ? refusal.value : message || t('stockOrder.noQuote')
  })

  return {
    symbol,
    amount,
    decimals,
    quote,
    received,
    problem,
    isOver,
    isUnknown: order.isUnknown,
    isSending: order.isSending,
    /** Nothing is to be converted, or exactly what stands there can be. */
    isReady: computed(() => isOver.value || !dec.isPositive(amount.value) || quote.value !== undefined),
    convert(): void {
      if (isOver.value || !quote.value || !dec.isPositive(amount.value)) return
      refusal.value = ''
      order.confirm({ quoteId: quote.value.id, received: quote.value.received })
      void order.send()
    },
  }
}

export type Conversion = ReturnType<typeof useConversion>
