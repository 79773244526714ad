import { pages } from './pages'
import { phone } from './phone'

/** An Android phone's back key; on the entry page it sends the app to the background. */
async function followBackKey(): Promise<void> {
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', () => pages.back(1, 'key'))
  pages.onLeave(() => App.minimizeApp())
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
  history.pushState('app', '')

  const write = () => {
    const page = pages.top()
    if (!page) return
    const query = new URLSearchParams(page.options).toString().replaceAll('+', '%20')
    history.replaceState('app', '', `#${shownAddress(`/${page.path}${query && `?${query}`}`)}`)
  }
  write()
  pages.onChange(write)
  // Past the spare entry lies the page from which the user came; without one the app stays.
  pages.onLeave(() => history.go(-2))
  addEventListener('popstate', event => {
    if (event.state === null) return
    if (event.state === 'ground') history.pushState('app', '')
    write()
    pages.back(1, 'key')
  })
  addEventListener('hashchange', () => {
    if (history.state === null && !openTyped(location.hash.slice(1))) write()
  })
}
