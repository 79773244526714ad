import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec } from '@/lib/decimal'
import { inTime } from './pair'

/** How long a price stands, in milliseconds, while no newer one can be had. */
const holds = 60_000

/**
 * What one `coin` costs in another currency, without a quote: for showing and for turning one amount into the other, never
 * for an order. Renewed while the page is shown; nothing while it is unknown.
 */
export function useRate(coin: MaybeRefOrGetter<string>, unit: MaybeRefOrGetter<string>) {
  const isSame = () => toValue(coin) === toValue(unit)
  const found = useLoaded(
    async pair => {
      const reply = await $api.fineGrainedCoinPrice(pair, inTime())
      // A price of nothing is none.
      return reply?.code === 200 && !dec.isPositive(reply.result?.p) ? undefined : reply
    },
    {
      of: () => {
        const [fromCoin, toCoin] = [toValue(coin), toValue(unit)]
        return fromCoin && toCoin && !isSame() ? { fromCoin, toCoin } : undefined
      },
      every: 15_000,
      holds,
    },
  )
  return {
    price: computed(() => (isSame() ? '1' : dec.plain(found.answer.value?.p))),
    /** There is none at present; it is asked for again. */
    isMissing: computed(() => found.state.value === 'failed'),
    load: found.load,
  }
}
