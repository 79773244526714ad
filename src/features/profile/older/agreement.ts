import { findWebPage, type WebPage } from '@/kit/web-pages'

/** Anybody can write a link to this page, so it shows the platform's own documents only. */
export function ownDocument(link: string): WebPage | undefined {
  const page = findWebPage(link)
  return page?.kind === 'own' ? page : undefined
}
