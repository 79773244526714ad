import { onScopeDispose, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import type { Figure } from '@/lib/decimal'
import { forThisStock, useStock } from '@/market/stocks/stock'
import { forThisLogin } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

/** What the user can sell of the stock on screen, and what open orders are about to sell. */
export function useOwnShares() {
  const stock = useStock()
  const shares = shallowRef<{ free: Figure; bound: Figure }>()
  const forget = () => void (shares.value = undefined)
  watch(() => [stock.code, stock.market], forget, { flush: 'sync' })
  onScopeDispose(sessionEnd.add(forget))

  return {
    shares,
    /** An answer for another stock or user is dropped. Tells whether one came. */
    async load(): Promise<boolean> {
      const question = { symbol: stock.code, market: stock.market }
      const reply = await forThisStock(forThisLogin($api.getStockHoldSell(question, { isQuiet: true })))
      if (reply?.code !== 200) return false
      const [free, bound] = reply.result ?? []
      shares.value = { free: free?.balance ?? 0, bound: bound?.balance ?? 0 }
      return true
    },
  }
}
