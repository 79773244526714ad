import { onScopeDispose, watch } from 'vue'
import { onPageShow, usePage } from '@/host/page'
import { useNotice } from '@/store/notice'

/** Does something when the phone has a network again while the page is on screen. */
export function onNetworkBack(action: () => unknown): void {
  const page = usePage()
  const run = () => page.isShown && action()
  addEventListener('online', run)
  onScopeDispose(() => removeEventListener('online', run))
}

/** Does something when the platform tells the user of something, such as money that came or an order that was filled. */
export function onNotice(action: () => unknown): void {
  const notice = useNotice()
  watch(
    () => notice.globalNoticePopup,
    // It is also cleared, at the end of a login for one, and then there is nothing to ask for.
    popup => popup.show && action(),
  )
}

/**
 * Loads again when the network is back, and when the user comes back to the page and what stands there is older than
 * so many milliseconds.
 */
export function useCatchUp(load: () => unknown, lifetime = 60_000): void {
  let loadedAt = Date.now()
  function run(): void {
    loadedAt = Date.now()
    load()
  }
  onNetworkBack(run)
  onPageShow(() => Date.now() - loadedAt > lifetime && run())
}
