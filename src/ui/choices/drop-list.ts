/*
 * The open state, the focus and the page's back key are handled together here. Opening registers a
 * back handler and moves the focus into the list; closing undoes both, and so does each way of
 * closing.
 */
import { inject, nextTick, onScopeDispose, ref, type Ref } from 'vue'
import { pageKey } from '@/host/page'

type ElementRef = Readonly<Ref<HTMLElement | null>>

/** A list that opens under its button. It takes the focus at what is chosen, and gives it back when it closes. */
export function useDropList(opener: ElementRef, list: ElementRef) {
  const page = inject(pageKey, undefined)
  const isOpen = ref(false)
  let ignoreBackKey: (() => void) | undefined
  // An owner that goes while the list is open must not leave its handler on the page.
  onScopeDispose(() => ignoreBackKey?.())

  async function open(): Promise<void> {
    if (isOpen.value) return
    isOpen.value = true
    // The true from close tells the page that the key is used up; other sources of a back get
    // false and pass.
    ignoreBackKey = page?.events.back.add(source => source === 'key' && close())
    // The rows can be found only once the list is rendered.
    await nextTick()
    const chosen = list.value?.querySelector<HTMLElement>('[aria-selected=true], [aria-checked=true]')
    focus(chosen ?? list.value?.firstElementChild)
  }

  function close(): true {
    isOpen.value = false
    ignoreBackKey?.()
    opener.value?.focus({ preventScroll: true })
    return true
  }

  function focus(row?: unknown): void {
    // Beyond the first or last row there is no sibling, and the focus stays.
    if (row instanceof HTMLElement) row.focus()
  }

  function press(event: KeyboardEvent): void {
    if (!isOpen.value || !['ArrowDown', 'ArrowUp', 'Escape'].includes(event.key)) return
    event.preventDefault()
    event.stopPropagation()
    const row = document.activeElement
    if (event.key === 'Escape') close()
    else focus(event.key === 'ArrowDown' ? row?.nextElementSibling : row?.previousElementSibling)
  }

  return { isOpen, open, close, press, toggle: () => (isOpen.value ? close() : open()) }
}
