import { pages } from './pages'
import { phone } from './phone'
import { signedIn } from './signed-in'

/** An Android phone's back key; on the entry page it sends the app to the background. */
async function followBackKey(): Promise<void> {
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', () => pages.back(1, 'key'))
  pages.onLeave(() => App.minimizeApp())
}

/** What the history keeps beside an address. Only the app itself can write it. */
type Place = 'ground' | { address: string; uid: unknown } | null

/** The page that was on top when the app was loaded anew, with all that it was opened with: for the same user alone. */
export function pageBeforeReload(): string | undefined {
  const place = history.state as Place
  return place && place !== 'ground' && place.uid === signedIn.uid ? place.address : undefined
}

/**
 * The browser's address shows the page on top, and its back button goes back in the app.
 * One spare entry in the history is enough for that, however deep the stack is.
 */
export function followAddressBar(
  shownAddress: (address: string) => string,
  openTyped: (address: string) => boolean,
): void {
  if (phone.isReal) return void followBackKey()
  history.replaceState('ground', '')
  history.pushState(null, '')

  const write = () => {
    const page = pages.top()
    if (!page) return
    const query = new URLSearchParams(page.options).toString().replaceAll('+', '%20')
    const address = `/${page.path}${query && `?${query}`}`
    history.replaceState({ address, uid: signedIn.uid } satisfies Place, '', `#${shownAddress(address)}`)
  }
  write()
  pages.onChange(write)
  // Past the spare entry lies the page from which the user came; without one the app stays.
  pages.onLeave(() => history.go(-2))
  addEventListener('popstate', event => {
    if (event.state === null) return
    if (event.state === 'ground') history.pushState(null, '')
    write()
    pages.back(1, 'key')
  })
  addEventListener('hashchange', () => {
    if (history.state === null && !openTyped(location.hash.slice(1))) write()
  })
}
