import { phone } from './phone'
import { hear } from './stand-in'

/** Calls the listener with each link by which another app opens this one, the one that started it included. */
export async function followOpenedLinks(listener: (link: string) => void): Promise<void> {
  hear('link', listener)
  if (!phone.isReal) return
  const { App } = await import('@capacitor/app')
  const launch = await App.getLaunchUrl()
  if (launch?.url) listener(launch.url)
  // Some phones report the link of the start a second time.
  const startedAt = Date.now()
  const isStart = (url: string) => url === launch?.url && Date.now() - startedAt < 3000
  await App.addListener('appUrlOpen', ({ url }) => !isStart(url) && listener(url))
}
