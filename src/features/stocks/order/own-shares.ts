import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { useStock } from '@/market/stocks/stock'

/** What the user can sell of the stock on screen, and what open orders are about to sell. */
export function useOwnShares() {
  const stock = useStock()
  const found = useLoaded(
    (share: { symbol: string; market: string }, options) => $api.getStockHoldSell(share, options),
    { of: () => ({ symbol: stock.code, market: stock.market }) },
  )
  return {
    shares: computed(() => {
      if (!found.answer.value) return undefined
      const [free, bound] = found.answer.value
      return { free: free?.balance ?? 0, bound: bound?.balance ?? 0 }
    }),
    /** Tells whether an answer has come. */
    load: async () => (await found.load()) !== undefined,
  }
}
