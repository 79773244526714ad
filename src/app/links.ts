import { pages } from '@/host/pages'
import { handOver } from '@/kit/hand-over'
import { decodeOnce } from '@/kit/web-pages'
import { afterOrders } from '@/money/order/sending'
import { linkedAddress } from './link-rules'

const scheme = 'zelvora://'

/** The page that a link names in its query; the empty text when it names none. */
export function parseDeepLink(link: string): string {
  if (!link.startsWith(scheme)) return ''
  const [, query = ''] = link.split(/\?(.*)/s)
  const pairs = query.split('&').map(pair => pair.split('='))
  const path = pairs.findLast(([name, ...values]) => name === 'path' && values.length === 1)?.[1]
  return decodeOnce(path ?? '')
}

/** Opens a page that somebody outside named. It stands alone, and finds no draft that another page has left. */
export function openLinkedPage(page: string): boolean {
  const address = linkedAddress(page)
  if (!address || !pages.has(address)) return false
  afterOrders(() => {
    handOver.invalidate()
    pages.relaunch(address)
  })
  return true
}

export const handleDeepLink = (link: string) => openLinkedPage(parseDeepLink(link))
