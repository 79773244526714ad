import { onScopeDispose, type Ref, ref } from 'vue'
import { onPageReady } from '@/host/page'
import { scrollerOf } from './bars-in-place'

/** Whether the page that holds an element has been scrolled by more than so many pixels. */
export function useMoved(element: Readonly<Ref<Element | null>>, least = 30): Readonly<Ref<boolean>> {
  const hasMoved = ref(false)
  const page = new AbortController()
  onPageReady(() => {
    const scroller = element.value && scrollerOf(element.value)
    const follow = () => (hasMoved.value = (scroller?.scrollTop ?? 0) > least)
    scroller?.addEventListener('scroll', follow, { passive: true, signal: page.signal })
  })
  onScopeDispose(() => page.abort())
  return hasMoved
}
