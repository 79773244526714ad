import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { coinPicture } from '@/lib/flags'

/** The currencies that can be swapped, and those that the one paid can be swapped into. */
export function useSwapCoins(paid: () => string) {
  const found = useLoaded((_, options) => $api.swapSupportCoin({}, options), { visitors: true })
  const receivable = useLoaded((symbol, options) => $api.swapSupportCoin({ symbol }, options), {
    of: paid,
    visitors: true,
  })

  return {
    all: found.answer,
    /** Nothing until it is known for the currency paid. */
    receivable: receivable.answer,
    pictureOf: (symbol: string) => coinPicture(symbol, found.answer.value?.find(coin => coin.symbol === symbol)?.image),
  }
}
