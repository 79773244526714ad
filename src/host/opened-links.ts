import { phone } from './phone'
import { hear } from './stand-in'

/** Calls the listener with each link by which another app opens this one, the one that started it included. */
export async function followOpenedLinks(listener: (link: string) => void): Promise<void> {
  hear('link', listener)
  if (!phone.isReal) return
  const { App } = await import('@capacitor/app')
  // The phone keeps a link until somebody listens and then forgets it, so a page that is loaded anew gets none twice.
  await App.addListener('appUrlOpen', ({ url }) => listener(url))
}
