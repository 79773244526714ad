import { globalData } from '@/config'
import { findWebPage, type WebPage } from '@/kit/web-pages'

/** Anybody can write a link to this page, so it shows the platform's own documents only, wherever they lie. */
export function ownDocument(link: string): WebPage | undefined {
  const page = findWebPage(link)
  const isDocument = [globalData.protocolUrl, globalData.privacyUrl].includes(link)
  return page?.kind === 'own' || isDocument ? page : undefined
}
