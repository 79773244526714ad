import { computed } from 'vue'
import { $api, rowsOf } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { coinPicture } from '@/lib/flags'

/** The currencies that can be swapped, and those that the one paid can be swapped into. */
export function useSwapCoins(paid: () => string) {
  const found = useLoaded((_, options) => $api.swapSupportCoin({}, options), { visitors: true })
  const receivable = useLoaded((symbol, options) => $api.swapSupportCoin({ symbol }, options), {
    of: paid,
    visitors: true,
  })
  const all = computed(() => found.answer.value && rowsOf(found.answer.value))

  return {
    all,
    /** Nothing until it is known for the currency paid. */
    receivable: computed(() => receivable.answer.value && rowsOf(receivable.answer.value)),
    pictureOf: (symbol: string) => coinPicture(symbol, all.value?.find(coin => coin.symbol === symbol)?.image),
  }
}
