/*
 * Keeps a quote for the entered amount of one coin and sends an order on it when asked. The amount
 * and the pair form a wish, the quoting session turns the wish into a quote, and the order takes
 * its terms from that quote through `next`. A filled order sets `received`, which withdraws the
 * wish and so ends the quoting.
 */
import { computed, ref } from 'vue'
import { t } from '@/i18n'
import { type Refusal, refusalText } from '@/kit/refusal'
import { moneyText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { useExchangeOrder } from '@/money/quotes/exchange-order'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import type { AtQuote } from '@/money/quotes/quoted-order'
import { quantityDecimals } from '@/money/quotes/request'
import type { Stable } from './top-up'

const renewal = 15_000

interface Options {
  help: (refusal: Refusal) => boolean
  settled: () => void
}

/** Turns one stablecoin into the currency of a market. Each quote is used once, whatever comes of it. */
export function useConversion({ symbol, available }: Stable, currency: string, { help, settled }: Options) {
  const exchange = { pay: symbol, receive: currency }
  const pairing = usePair(() => exchange)
  // Until a match has arrived its length is undefined, which also differs from 0, so only an empty
  // list that did arrive rules the coin out.
  const isTradable = computed(() => pairing.isTradable.value && pairing.match.value?.matchCoinPars.length !== 0)
  const decimals = computed(() => quantityDecimals(pairing.pair.value, symbol) ?? 8)
  const amount = ref(dec.plain(available) ?? '')
  /** What came of it, once it has been converted. */
  const received = ref<Figure>()
  const refusal = ref('')

  const isTooMuch = computed(() => dec.compare(amount.value, available) === 1)
  // Without a wish nothing is quoted. The amount is cut, not rounded up, so it can't grow past
  // what is available: 12.349 at two decimals asks for 12.34.
  const wish = () =>
    received.value !== undefined || isTooMuch.value || !isTradable.value
      ? undefined
      : { ...exchange, amount: dec.cut(amount.value, decimals.value) ?? '', counts: 'pay' as const }
  const session = useQuote(wish, {
    pairing,
    renewEvery: renewal,
    supportSplitOrderStatus: true,
  })
  const quote = session.current
  const next = (): AtQuote | undefined => {
    if (!quote.value) return undefined
    const { id: quoteId, expiresAt, paid, received } = quote.value
    return { quoteId, expiresAt, paid, received }
  }

  const order = useExchangeOrder<AtQuote>({
    quoting: session,
    next,
    // The price stands on the form itself.
    renewsItself: true,
    about: sale => ({
      rows: [
        { label: t('swap.youPay'), value: moneyText(symbol, sale.paid) },
        { label: t('swap.youReceive'), value: moneyText(currency, sale.received) },
      ],
      records: { name: 'orderHistory', params: { type: 'FLASH' } },
    }),
    help,
    done: sale => (received.value = sale.received),
    // The message is kept whether or not `help` deals with the refusal, and stays until the next
    // `convert`.
    refused(answer) {
      help(answer)
      refusal.value = refusalText(answer, t('order.refused'), 'quote')
    },
    settled,
  })
  // An order with an unknown outcome may have been taken, so it counts as over; sending it again
  // could convert the money twice.
  const isOver = computed(() => received.value !== undefined || order.isUnknown.value)

  // The amount and the pair come first because they prevent a quote altogether. An old refusal
  // shows only when the session reports no problem of its own.
  const problem = computed(() => {
    if (isTooMuch.value) return t('pr.insufficientBalanceNew')
    if (!isTradable.value) return t('stockOrder.notConvertible', { coin: symbol, currency })
    return session.problem.value ?? refusal.value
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
    // Does nothing without a current quote, so an order can't go out on terms that aren't on
    // screen.
    convert(): void {
      if (isOver.value || !quote.value || !dec.isPositive(amount.value)) return
      refusal.value = ''
      order.confirm()
      void order.send()
    },
  }
}

export type Conversion = ReturnType<typeof useConversion>
