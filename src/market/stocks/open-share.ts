import { switchTabbar } from '@/router/tabs'
import { selectStock } from './stock'

/** Shows a share on the stock tab. */
export function openShare({ symbol, name, market }: { symbol: string; name: string; market: string }): void {
  selectStock({ code: symbol, name, market })
  switchTabbar({ tab: 'us' })
}
