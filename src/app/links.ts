import { pages, parseAddress } from '@/host/pages'
import { handOver } from '@/kit/hand-over'
import { decodeOnce } from '@/kit/web-pages'
import { afterOrders } from '@/money/order/sending'
import { linkedAddress } from '@/router/links'
import { pageAt } from '@/router/router'

const scheme = 'zelvora://'

/** The page that a link names in its query; the empty text when it names none. */
export function parseDeepLink(link: string): string {
  if (!link.startsWith(scheme)) return ''
  const [, query = ''] = link.split(/\?(.*)/s)
  const pairs = query.split('&').map(pair => pair.split('='))
  const path = pairs.findLast(([name, ...values]) => name === 'path' && values.length === 1)?.[1]
  return decodeOnce(path ?? '')
}

/** The page stands alone, and finds no draft that another one has left. */
export function openAlone(address: string): boolean {
  if (!pages.has(address)) return false
  afterOrders(() => {
    handOver.invalidate()
    pages.relaunch(address)
  })
  return true
}

/** Opens a page that somebody outside named. */
export function openLinkedPage(link: string): boolean {
  const address = linkedAddress(link)
  const mayOpen = pageAt(parseAddress(link).path)?.linked !== false
  return address !== undefined && mayOpen && openAlone(address)
}

export const handleDeepLink = (link: string) => openLinkedPage(parseDeepLink(link))
