import { computed } from 'vue'
import { useBalance } from '@/money/balance/balance'
import { usePair } from '@/money/quotes/pair'
import { useRate } from '@/money/quotes/rate'
import { type Exchange, pricedOf } from '@/money/quotes/request'
import { decimalsOf, limitsOf, type Side } from './swap'

/** What the platform says of two currencies before there is a quote: price, limits and decimals. */
export function useTerms(exchange: Exchange, paidDecimals: () => number) {
  const pairing = usePair(() => exchange)
  const received = useBalance(() => exchange.receive)
  const { price } = useRate(
    () => exchange.pay,
    () => exchange.receive,
    pairing,
  )

  const decimals = computed(() => ({
    pay: decimalsOf(exchange.pay, pairing.pair.value, paidDecimals()),
    receive: decimalsOf(exchange.receive, pairing.pair.value, received.decimals.value),
  }))
  const limitsFor = (side: Side) =>
    limitsOf(side, exchange, { pair: pairing.pair.value, rate: price.value }, decimals.value[side])

  return {
    pairing,
    price,
    decimals,
    limits: computed(() => ({ pay: limitsFor('pay'), receive: limitsFor('receive') })),
    /** The currency in whose units the price is told. */
    base: computed(() => pricedOf(exchange) ?? pairing.pair.value?.baseCoin ?? exchange.pay),
  }
}
