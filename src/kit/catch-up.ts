import { onScopeDispose } from 'vue'
import { onPageShow, usePage } from '@/host/page'

/** Does something when the phone has a network again while the page is on screen. */
export function onNetworkBack(action: () => unknown): void {
  const page = usePage()
  const run = () => page.isShown && action()
  addEventListener('online', run)
  onScopeDispose(() => removeEventListener('online', run))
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
