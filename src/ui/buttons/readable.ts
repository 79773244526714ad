import { inject, type InjectionKey, onScopeDispose, ref, type Ref, watch } from 'vue'
import { pageKey } from '@/host/page'

/** Rises whenever the popup around a button opens. */
export const openingKey: InjectionKey<Readonly<Ref<number>>> = Symbol('opening')

/** What the page around a button tells first: no tap leads away from it, or on, before it could be read. */
export const tellingKey: InjectionKey<() => unknown> = Symbol('telling')

/** Rises whenever a popup closes. */
export const closings = ref(0)

/** So long something has to stand on the screen before a tap can mean it. */
const timeToRead = 700

/**
 * Whether what a button confirms could be read by now. An impatient second tap must not hit a confirmation that has just
 * slid under the finger, nor a figure that has just replaced another, nor what a popup or a page has just uncovered.
 */
export function useReadable(content: () => unknown): Readonly<Ref<boolean>> {
  const opening = inject(openingKey, undefined)
  const isReadable = ref(true)
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  function begin(): void {
    if (!opening?.value && content() === undefined) return
    isReadable.value = false
    clearTimeout(timer)
    timer = setTimeout(() => (isReadable.value = true), timeToRead)
  }
  watch([() => opening?.value, closings, () => JSON.stringify(content())], begin, { immediate: true, flush: 'sync' })
  const page = inject(pageKey, undefined)
  if (page) onScopeDispose(page.events.show.add(begin))
  return isReadable
}
