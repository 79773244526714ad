import { inject, type InjectionKey, onScopeDispose, ref, type Ref, watch } from 'vue'

/** Rises whenever the popup around a button opens. */
export const openingKey: InjectionKey<Readonly<Ref<number>>> = Symbol('opening')

/** So long something has to stand on the screen before a tap can mean it. */
const timeToRead = 700

/**
 * Whether what a button confirms could be read by now. An impatient second tap must not hit a confirmation that has just
 * slid under the finger, nor a figure that has just replaced another.
 */
export function useReadable(content: () => unknown): Readonly<Ref<boolean>> {
  const opening = inject(openingKey, undefined)
  const isReadable = ref(true)
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  watch(
    [() => opening?.value, () => JSON.stringify(content())],
    ([opened, confirmed]) => {
      if (!opened && confirmed === undefined) return
      isReadable.value = false
      clearTimeout(timer)
      timer = setTimeout(() => (isReadable.value = true), timeToRead)
    },
    { immediate: true, flush: 'sync' },
  )
  return isReadable
}
