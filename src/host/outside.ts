import { phone } from './phone'
import { play } from './stand-in'

const webSchemes = ['https:', 'http:']
const appSchemes = [
  'mailto:',
  'tel:',
  'market:',
  'itms-apps:',
  'itms-services:',
  'twitter:',
  'tg:',
  'line:',
  'whatsapp:',
  'googlegmail:',
]

/** A browser can't tell whether an app is there for an address; only mail and calls are left to it. */
function openInBrowser({ protocol, href }: URL): boolean {
  if (webSchemes.includes(protocol)) {
    const opened = window.open(href, '_blank')
    if (opened) opened.opener = null
    return opened !== null
  }
  if (protocol !== 'mailto:' && protocol !== 'tel:') return false
  location.assign(href)
  return true
}

/**
 * Hands an address to the system: the browser, the store or another app opens it.
 * False when it is of no kind that may leave the app, or when nothing there can open it.
 */
export async function openOutside(address: string): Promise<boolean> {
  const url = URL.canParse(address) ? new URL(address) : undefined
  if (!url || ![...webSchemes, ...appSchemes].includes(url.protocol)) return false
  try {
    if (!phone.isReal) return await play('openOutside', address, () => openInBrowser(url))
    const { AppLauncher } = await import('@capacitor/app-launcher')
    return (await AppLauncher.openUrl({ url: address })).completed
  } catch (error) {
    console.warn('the address could not be opened', error)
    return false
  }
}
