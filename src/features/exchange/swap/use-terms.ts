import { computed } from 'vue'
import { useBalance } from '@/money/balance/balance'
import { usePair } from '@/money/quotes/pair'
import { useRate } from '@/money/quotes/rate'
import { baseOf, type Exchange, limitsOf, pricedOf, priceOf } from '@/money/quotes/request'
import { decimalsOf } from './swap'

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
  const limits = computed(() => {
    const { pay, receive } = exchange
    const [pair, cost] = [pairing.pair.value, priceOf(receive, exchange, price.value)]
    return {
      pay: limitsOf(pair, pay, cost, decimals.value.pay),
      // What comes is limited only where it is the pair's base coin.
      receive: limitsOf(pair, receive, undefined, decimals.value.receive),
    }
  })

  return {
    pairing,
    price,
    decimals,
    limits,
    /** The currency in whose units the price is told. */
    base: computed(() => pricedOf(exchange) ?? baseOf(pairing.match.value, exchange) ?? exchange.pay),
  }
}
