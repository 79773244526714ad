import { pages } from '@/host/pages'
import { switchTabbar } from '@/router/tabs'

/** Back past so many pages, or to the exchange when it was not opened from anywhere. */
export function leaveTrade(count = 1): void {
  if (pages.stack.length > count) pages.close(count)
  else switchTabbar({ tab: 'currencyExchange' })
}

/** For a page that was opened by a link. */
export function leaveLonePage(): boolean {
  if (pages.stack.length > 1) return false
  switchTabbar({ tab: 'currencyExchange' })
  return true
}

/** Where an order stands that was left to wait or goes on by itself; an exchange stands in the records. */
export const standingOrders = { name: 'index', params: { switchTabbarTab: 'currencyExchange' } } as const
