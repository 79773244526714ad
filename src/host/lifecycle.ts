/*
 * Turns the document's visibility into events in mirrored order: on leaving, the page on top hides
 * before the app's listeners hear of it; on return they hear first.
 */
import { createHook } from './hooks'
import { pages } from './pages'

const shown = createHook()
const hidden = createHook()

/** The app as a whole comes to the front or leaves it. */
export const appEvents = { onShow: shown.add, onHide: hidden.add }

export function hideApp(): void {
  if (pages.inBackground) return
  pages.inBackground = true
  pages.top()?.hide()
  hidden.call()
}

export function showApp(): void {
  // Cleared first, since a page that mounts while this is set does not show.
  pages.inBackground = false
  shown.call()
  pages.top()?.show()
}

export function followVisibility(): void {
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) hideApp()
    else if (pages.inBackground) showApp()
  })
}
