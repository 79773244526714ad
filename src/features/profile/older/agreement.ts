import { findWebPage } from '@/kit/web-pages'

/** Anybody can write a link to this page, so it shows the platform's own documents only. */
export function agreementFrame(link: string): { src: string; sandbox: string } | undefined {
  const page = findWebPage(link)
  if (page?.kind !== 'own') return undefined
  const rights = ['allow-scripts', 'allow-popups', 'allow-popups-to-escape-sandbox']
  // A document that shares the app's origin must not reach its storage, which holds the login.
  if (new URL(page.address).origin !== location.origin) rights.push('allow-same-origin')
  return { src: page.address, sandbox: rights.join(' ') }
}
