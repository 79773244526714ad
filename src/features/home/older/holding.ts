import { computed, ref } from 'vue'
import { $api, rowsOf } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec, type Figure } from '@/lib/decimal'
import { freshness } from '@/money/totals/priced'

/** What the user holds of a coin, and what kind of coin it is. Both come from the platform, never from a link. */
export function useHolding(code: string) {
  const coins = useLoaded((_, options) => $api.symbolListPaged({ pageNum: 1, pageSize: 200 }, options), {
    visitors: true,
    lifetime: 600_000,
  })
  const assets = useLoaded((_, options) => $api.amount({ assetType: 15, convertCoin: 'USD', symbol: code }, options))
  const rates = useLoaded((_, options) => $api.exchangeRate({ fromCoin: code, toCoin: 'USD' }, options), {
    visitors: true,
    ...freshness,
  })
  const coin = computed(() => rowsOf(coins.answer.value).find(({ symbol }) => symbol === code))
  const amount = computed((): Figure => {
    const amounts = assets.answer.value?.symbolAmounts
    return amounts && (amounts[code] ?? 0)
  })
  return {
    coin,
    amount,
    value: computed(() => dec.mul(amount.value, rates.answer.value?.result?.USD)),
    /** A coin that the platform doesn't list counts as not found. */
    state: computed(() => (coins.state.value === 'ready' && !coin.value ? 'failed' : coins.state.value)),
    load: coins.load,
  }
}

/** Whether the platform gives a price line against the dollar. */
export function useTradable(code: string) {
  const isTradable = ref(true)
  void $api.existCoinPair({ coin0: code, coin1: 'USD' }).then(reply => {
    isTradable.value = reply?.code === 200 && reply.result?.isTradable === 'true'
  })
  return isTradable
}
