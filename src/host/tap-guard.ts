import { onScopeDispose, shallowRef } from 'vue'
import { pages } from './pages'

/** So long the second tap of a double one may take. */
const doubleTap = 300

/** True after each change of page, so that a double tap doesn't also press what comes to lie under the finger. */
export function useTapGuard() {
  const isGuarded = shallowRef(false)
  let ending: ReturnType<typeof setTimeout> | undefined

  const ignoreChanges = pages.onChange(() => {
    clearTimeout(ending)
    isGuarded.value = true
    ending = setTimeout(() => (isGuarded.value = false), doubleTap)
  })
  onScopeDispose(() => {
    ignoreChanges()
    clearTimeout(ending)
  })
  return isGuarded
}
