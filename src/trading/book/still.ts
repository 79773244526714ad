import { computed, onScopeDispose, shallowRef, watch } from 'vue'

/** Longer than a browser takes from a lifted finger to the tap. */
const tapTime = 300

/** From the touch to the tap a book stands still: a price must not move away under the finger. */
export function useStill<Book>(book: () => Book, subject: () => unknown) {
  const held = shallowRef<{ book: Book }>()
  let releasing: ReturnType<typeof setTimeout> | undefined
  const letGo = () => void (held.value = undefined)
  watch(subject, letGo, { flush: 'sync' })
  onScopeDispose(() => clearTimeout(releasing))
  return {
    shown: computed(() => (held.value ? held.value.book : book())),
    hold() {
      clearTimeout(releasing)
      held.value = { book: book() }
    },
    release() {
      clearTimeout(releasing)
      releasing = setTimeout(letGo, tapTime)
    },
  }
}
