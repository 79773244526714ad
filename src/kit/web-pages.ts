import { globalData } from '@/config'

export interface WebPage {
  address: string
  /** The app's own pages are the ones it ships with and those of the configured origins. */
  kind: 'chat' | 'verification' | 'own' | 'outside'
}

const shipped = { serve: 'chat', kyc: 'verification', tradingview: 'outside' } as const

/** Pages that come with the app, addressed from its root or from any folder of it. */
const shippedForm = /^(?:\/|(?:\.\.?\/)+)?static\/(serve|kyc|tradingview)(?:\.html)?(?=[?#]|$)/

function parse(address: string): URL | undefined {
  return URL.canParse(address) ? new URL(address) : undefined
}

const ownOrigins = () =>
  [globalData.url, globalData.originUrl, globalData.protocolUrl, globalData.privacyUrl].map(own => parse(own)?.origin)

/** A sandbox serves the pages without https, from the address of its operations. */
const isSafe = (url: URL) => url.protocol === 'https:' || url.origin === parse(globalData.apiUrl)?.origin

/** The page that an address leads to; nothing for one that the app must not show. */
export function findWebPage(text: string): WebPage | undefined {
  const [path, name] = shippedForm.exec(text) ?? []
  if (path && name) {
    const address = new URL(`static/${name}.html`, document.baseURI).href + text.slice(path.length)
    return { kind: shipped[name as keyof typeof shipped], address }
  }
  const address = /^www\./i.test(text) ? `https://${text}` : text
  const url = parse(address)
  if (!url || !/^https?:$/.test(url.protocol)) return undefined
  if (!ownOrigins().includes(url.origin) || !isSafe(url)) return { kind: 'outside', address }
  return { kind: /\/static\/kyc(\.html)?$/.test(url.pathname) ? 'verification' : 'own', address }
}

export function isOwnPage(address: string): boolean {
  const page = findWebPage(address)
  return page !== undefined && page.kind !== 'outside'
}

/** For addresses that travel encoded; one that can't be decoded stays as it is. */
export function decodeOnce(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
