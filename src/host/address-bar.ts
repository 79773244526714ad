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
type Place = 'ground' | { address: string; uid: unknown; position: number } | null

/** The page that an entry stands for, with all that it was opened with: for the same user alone. */
const pageOf = (place: Place): string | undefined =>
  place && place !== 'ground' && place.uid === signedIn.uid ? place.address : undefined

/** The page that was on top when the app was loaded anew. */
export const pageBeforeReload = (): string | undefined => pageOf(history.state as Place)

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
  /** Typed addresses add entries, between which the user goes back and forward. */
  let position = 1

  const write = () => {
    const page = pages.top()
    if (!page) return
    const query = new URLSearchParams(page.options).toString().replaceAll('+', '%20')
    const address = `/${page.path}${query && `?${query}`}`
    history.replaceState({ address, uid: signedIn.uid, position } satisfies Place, '', `#${shownAddress(address)}`)
  }
  write()
  pages.onChange(write)
  // Past the spare entry lies the page from which the user came; without one the app stays.
  pages.onLeave(() => history.go(-2))
  addEventListener('popstate', event => {
    const place = event.state as Place
    if (place === null) return
    if (place === 'ground') history.pushState(null, '')
    const before = position
    position = place === 'ground' ? 1 : place.position
    const next = position > before ? pageOf(place) : undefined
    if (next && pages.open(next)) return
    write()
    if (place === 'ground' || position < before) pages.back(1, 'key')
  })
  addEventListener('hashchange', () => {
    if (history.state !== null) return
    position += 1
    if (!openTyped(location.hash.slice(1))) write()
  })
}
