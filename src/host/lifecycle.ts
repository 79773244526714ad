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
  pages.inBackground = false
  shown.call()
  const top = pages.top()
  if (top?.isReady) top.show()
}

export function followVisibility(): void {
  document.addEventListener('visibilitychange', () => (document.hidden ? hideApp() : showApp()))
}
