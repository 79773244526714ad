import type { Figure } from '@/lib/decimal'
import { useStock } from '@/market/stocks/stock'
import { useConnection } from '@/store/connection'

/**
 * The price of shares that the user holds or has ordered. Live ones need a page that holds the stock feed; on a lost
 * line there are none. Otherwise it is the price that the platform told together with them.
 */
export function useHeldPrice(isLive: () => boolean): (symbol: string, told: Figure) => Figure {
  const stock = useStock()
  const connection = useConnection()
  return (symbol, told) => {
    if (!isLive()) return told
    if (!connection.isLive) return undefined
    return stock.quote?.symbol === symbol ? stock.quote.latestPrice : (stock.heldPrices[symbol] ?? told)
  }
}
