import { pages } from './pages'

/**
 * The browser's address shows the page on top, and its back button goes back in the app.
 * One spare entry in the history is enough for that, however deep the stack is.
 */
export function followAddressBar(
  shownAddress: (address: string) => string,
  openTyped: (address: string) => boolean,
): void {
  let leaving = false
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
  pages.onLeave(() => {
    leaving = true
    history.back()
  })
  addEventListener('popstate', event => {
    if (event.state === null || leaving) return
    if (event.state === 'ground') history.pushState('app', '')
    write()
    pages.back(1, 'key')
  })
  addEventListener('hashchange', () => {
    if (history.state === null && !openTyped(location.hash.slice(1))) write()
  })
}
