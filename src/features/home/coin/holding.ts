import { computed, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { useCatchUp } from '@/kit/catch-up'
import { dec, type Figure } from '@/lib/decimal'

/** What the user holds of a coin, and what kind of coin it is. Both come from the platform, never from a link. */
export function useHolding(code: string) {
  const coin = shallowRef<{ fiat: boolean }>()
  const amount = ref<Figure>()
  const price = ref<Figure>()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')

  async function load(): Promise<void> {
    state.value = 'loading'
    const [coins, assets, rates] = await Promise.all([
      $api.symbolListPaged({ pageNum: 1, pageSize: 200 }),
      $api.amount({ assetType: 15, convertCoin: 'USD', symbol: code }),
      $api.exchangeRate({ fromCoin: code, toCoin: 'USD' }),
    ])
    // What kind of coin it is doesn't change; what the user holds of it is unknown without an answer.
    coin.value = rowsOf(coins?.result).find(({ symbol }) => symbol === code) ?? coin.value
    const amounts = assets?.code === 200 ? assets.result?.symbolAmounts : undefined
    amount.value = amounts && (amounts[code] ?? 0)
    price.value = rates?.code === 200 ? rates.result?.result?.USD : undefined
    state.value = coin.value ? 'ready' : 'failed'
  }
  void load()
  useCatchUp(load)

  return { coin, amount, value: computed(() => dec.mul(amount.value, price.value)), state, load }
}

/** Whether the platform gives a price line against the dollar. */
export function useTradable(code: string) {
  const isTradable = ref(true)
  void $api.existCoinPair({ coin0: code, coin1: 'USD' }).then(reply => {
    isTradable.value = reply?.code === 200 && reply.result?.isTradable === 'true'
  })
  return isTradable
}
