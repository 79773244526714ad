import { type PageOptions, pages, parseAddress } from '@/host/pages'
import { encodeParameters } from './address'
import type { Page } from './pages'
import { pageAt } from './router'

/** Anybody can write an address: a page gets from it only what it names, each of its kind. */
function addressOf({ path, takes = {} }: Page, options: PageOptions): string {
  const taken = Object.entries(takes).flatMap(([name, { fromLink }]) => {
    const text = options[name] === undefined ? undefined : fromLink(options[name])
    return text === undefined ? [] : [[name, text]]
  })
  return `/${path}?${encodeParameters(Object.fromEntries(taken))}`
}

/** The page to which an address from outside leads; nothing when the app has none there. */
export function linkedAddress(link: string): string | undefined {
  const { path, options } = parseAddress(link)
  const named = pageAt(path)
  const page = named?.linked ? pageAt(named.linked) : named
  return page && addressOf(page, options)
}

/** For links of the platform itself, such as those of its notices. */
export const followLink = (link: string): boolean => pages.open(linkedAddress(link) ?? '')

/**
 * What stands in the address bar, which is read, copied and kept: no more than a link may hold, and web pages without
 * their query, which may be a token.
 */
export function shownAddress(address: string): string {
  const { path, options } = parseAddress(address)
  const page = pageAt(path)
  const shown = Object.entries(options).map(([name, value]) => [name, value.replace(/(\?|%3F).*/is, '')])
  return page ? addressOf(page, Object.fromEntries(shown)).replace(/\?$/, '') : ''
}
