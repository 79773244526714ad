import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec } from '@/lib/decimal'

/** What one of a coin costs elsewhere, to hold a price against; nothing while that is unknown. */
export function useMarketRate(coin: MaybeRefOrGetter<string>, fiat: MaybeRefOrGetter<string>) {
  const { answer } = useLoaded((pair, options) => $api.exchangeRate(pair, options), {
    of: () => ({ fromCoin: toValue(coin), toCoin: toValue(fiat) }),
    every: 15_000,
    holds: 60_000,
  })
  return computed(() => {
    const rate = answer.value?.result?.[toValue(fiat)]
    return dec.isPositive(rate) ? dec.plain(rate) : undefined
  })
}
