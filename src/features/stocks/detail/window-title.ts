/*
 * Keeps the window title in step with the current stock: price, name, code and market.
 */
import { t } from '@/i18n'
import { useWindowTitle } from '@/kit/window-title'
import { fixedText } from '@/lib/amounts'
import { useStock } from '@/market/stocks/stock'
import { useConnection } from '@/store/connection'

export function useStockTitle(): void {
  const stock = useStock()
  const connection = useConnection()
  useWindowTitle(() => {
    // Without a live connection the price is left out, so an old one doesn't pass for current.
    const price = fixedText(connection.isLive ? stock.price : undefined, stock.decimals)
    return `${price} | ${stock.name} (${stock.code}) ${t(stock.market === 'HK' ? 'nc.hkStock' : 'nc.usStock')}`
  })
}
