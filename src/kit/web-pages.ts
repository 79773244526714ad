import { globalData, helpFolder, verificationPage } from '@/config'
import type { Parameter } from '@/router/parameters'

export interface WebPage {
  address: string
  /** The app's own pages are the ones it ships with and those of the configured origins. */
  kind: 'chat' | 'verification' | 'own' | 'outside'
}

/** Pages that come with the app. */
const shipped = { serve: 'chat', kyc: 'verification', tradingview: 'outside' } as const
const shippedPath = /\/static\/(serve|kyc|tradingview)(?:\.html)?$/

const shippedName = ({ pathname }: URL) => shippedPath.exec(pathname)?.[1] as keyof typeof shipped | undefined

/** Some of them run other companies' scripts, so nothing in their folder learns the login. */
const shippedFolder = /\/static(?![\w-])/i

/** Servers read percent signs and semicolons each in their own way: only a plain path says what it leads to. */
const plainPath = /^[\w./-]*$/

const parse = (address: string, base?: string) => (URL.canParse(address, base) ? new URL(address, base) : undefined)

/** The terms may lie with somebody else, who must not learn the login. */
const ownOrigins = () => [globalData.url, globalData.originUrl].map(own => parse(own)?.origin)

/** A sandbox serves the pages without https, from the address of its operations. */
const isSafe = ({ protocol, origin }: URL) => protocol === 'https:' || origin === parse(globalData.apiUrl)?.origin

/** Its visits are logged and counted, by other companies too, so it learns no login at the platform's own origin either. */
const isHelp = ({ origin, pathname }: URL) =>
  origin === parse(helpFolder)?.origin && /^\/+hc([./][\w./-]*)?$/i.test(pathname)

const isOwn = (url: URL) => !url.username && !url.password && ownOrigins().includes(url.origin) && isSafe(url)

/** Whether what lies at an address comes from the platform itself. */
export function isPlatforms(address: string): boolean {
  const url = parse(address)
  return url !== undefined && (isOwn(url) || (isSafe(url) && url.origin === parse(globalData.apiUrl)?.origin))
}

function kindOf(url: URL): WebPage['kind'] {
  if (!isOwn(url) || isHelp(url) || !plainPath.test(url.pathname)) return 'outside'
  const name = shippedName(url)
  if (name) return shipped[name]
  return shippedFolder.test(url.pathname) ? 'outside' : 'own'
}

/** Named without an origin, from the app's root or any folder of it. */
function findShipped(text: string): WebPage | undefined {
  const root = 'https://app.invalid'
  const url = parse(text, root)
  const name = url?.origin === root ? shippedName(url) : undefined
  if (!url || !name) return undefined
  return { kind: shipped[name], address: new URL(`static/${name}.html${url.search}${url.hash}`, document.baseURI).href }
}

function findPage(text: string): WebPage | undefined {
  const url = parse(text.replace(/^\s*(?=www\.)/i, 'https://'))
  if (!url) return findShipped(text)
  return /^https?:$/.test(url.protocol) ? { kind: kindOf(url), address: url.href } : undefined
}

/** The page that an address leads to; nothing for one that the app must not show. */
export function findWebPage(text: string): WebPage | undefined {
  const page = findPage(text)
  if (page?.kind !== 'verification') return page
  // However it was named, the identity check lies at the one origin that may use the camera.
  const { search, hash } = new URL(page.address)
  return { ...page, address: `${verificationPage}${search}${hash}` }
}

/** For addresses that travel encoded; one that can't be decoded stays as it is. */
export function decodeOnce(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/**
 * What a link may name: a page of the platform, with plain words in its query alone. A whole address there would lead on
 * to a stranger's page; chat and identity check lose the query, or a stranger's words would stand in the chat.
 */
export const platformPage: Parameter<string> = {
  fromLink(text) {
    const [address = '', query = ''] = decodeOnce(text)
      .replace(/#.*/s, '')
      .split(/\?(.*)/s)
    const page = findWebPage(address)
    if (!page) return undefined
    const url = new URL(page.address)
    // No page that a link names learns the login, so the help centre is one like the others.
    const kind = isOwn(url) && isHelp(url) ? 'own' : page.kind
    if (kind === 'outside') return undefined
    return encodeURIComponent(kind === 'own' && /^[\w=&-]+$/.test(query) ? `${address}?${query}` : address)
  },
}
