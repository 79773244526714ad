import { type Component, computed, onErrorCaptured, onMounted, shallowRef } from 'vue'
import { sendHttp } from './http'
import type { OpenPage, PageDefinition } from './pages'

export interface Fillers {
  /** Stands in while a page's code is on its way, when it could not be had, and when there is none yet. */
  loading: Component
  failed: Component
  missing: Component
}

/** A page opened before is there at once. */
const known = new WeakMap<NonNullable<PageDefinition['component']>, Component>()

/** What stands on a page: its component, or a filler in its place. */
export function usePageCode(page: OpenPage, { loading, failed, missing }: Fillers) {
  const { component } = page.definition
  const content = shallowRef(component ? (known.get(component) ?? loading) : missing)
  const isPage = computed(() => content.value !== loading && content.value !== failed)

  async function load(): Promise<void> {
    if (!component || isPage.value) return
    try {
      content.value = (await component()).default
      known.set(component, content.value)
    } catch (error) {
      console.error(error)
      content.value = failed
    }
  }
  onMounted(load)

  onErrorCaptured(error => {
    if (page.isMounted) return
    console.error(error)
    content.value = failed
    return false
  })

  /** Code that can't be had although its server answers belongs to an app that has been replaced by a newer one. */
  async function tryAgain(): Promise<void> {
    content.value = loading
    await load()
    if (isPage.value) return
    const { outcome } = await sendHttp({ method: 'GET', url: location.pathname })
    if (outcome === 'reply') location.reload()
  }

  return { content, isPage, tryAgain }
}
