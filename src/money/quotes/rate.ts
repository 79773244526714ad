import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec, type Figure } from '@/lib/decimal'
import { inTime, type Pairing, usePair } from './pair'
import type { PairPrice } from './records'
import { baseOf } from './request'

/** How long a price stands, in milliseconds, while no newer one can be had. */
const holds = 60_000

/** Of one base coin; a price of nothing is none. */
function readPrice(answer: PairPrice | Figure): string | undefined {
  const price = dec.plain(typeof answer === 'object' ? answer?.p : answer)
  return dec.isPositive(price) ? price : undefined
}

/**
 * What one `coin` costs in another currency, without a quote: for showing and for turning one amount into the other, never
 * for an order. Renewed while the page is shown; nothing while it is unknown.
 */
export function useRate(coin: MaybeRefOrGetter<string>, unit: MaybeRefOrGetter<string>, known?: Pairing) {
  const isSame = () => toValue(coin) === toValue(unit)
  const wanted = () => {
    const [one, other] = [toValue(coin), toValue(unit)]
    return one && other && !isSame() ? { pay: one, receive: other } : undefined
  }
  const pairing = known ?? usePair(wanted)
  const found = useLoaded(
    async exchange => {
      const { pay, receive } = exchange
      const match = await pairing.load()
      const fromCoin = baseOf(match, exchange)
      // Who doesn't know the pair could take the price for its opposite.
      if ((!match && pairing.isTradable.value) || !fromCoin) return undefined
      const toCoin = fromCoin === pay ? receive : pay
      const reply = await $api.fineGrainedCoinPrice({ fromCoin, toCoin }, inTime())
      if (reply?.code !== 200) return reply && { ...reply, result: '' }
      const price = readPrice(reply.result)
      if (!price) return undefined
      return { ...reply, result: fromCoin === pay ? price : (dec.div(1, price) ?? '') }
    },
    { of: wanted, every: 15_000, holds },
  )
  return {
    price: computed(() => (isSame() ? '1' : found.answer.value)),
    isLoading: computed(() => found.state.value === 'loading'),
    /** There is none at present; it is asked for again. */
    isMissing: computed(() => found.state.value === 'failed'),
    load: found.load,
  }
}
