import { onPageShow } from '@/host/page'

/** Loads again when the user comes back to the page and what stands there is older than so many milliseconds. */
export function useCatchUp(load: () => unknown, lifetime = 60_000): void {
  let loadedAt = Date.now()
  onPageShow(() => {
    if (Date.now() - loadedAt < lifetime) return
    loadedAt = Date.now()
    load()
  })
}
