import { phone } from './phone'
import { hear } from './stand-in'

/** Outlives a page that is loaded anew, but not the app. */
const followedKey = 'followedLink'

/** Calls the listener with each link by which another app opens this one, the one that started it included. */
export async function followOpenedLinks(listener: (link: string) => void): Promise<void> {
  hear('link', listener)
  if (!phone.isReal) return
  const { App } = await import('@capacitor/app')
  const follow = (link: string) => {
    sessionStorage.setItem(followedKey, link)
    listener(link)
  }
  // As long as the app runs, the phone names the last link again to every page that asks.
  const last = (await App.getLaunchUrl())?.url
  const isNew = last !== undefined && last !== sessionStorage.getItem(followedKey)
  if (isNew) follow(last)
  // Some phones report the link of the start a second time.
  const startedAt = Date.now()
  const isStart = (url: string) => url === last && Date.now() - startedAt < 3000
  await App.addListener('appUrlOpen', ({ url }) => !isStart(url) && follow(url))
}
