import { onScopeDispose, type Ref, watch } from 'vue'
import type { PagedList } from '@/kit/paged-list'

/** Who promises more this often and then brings nothing new isn't asked again until the user scrolls. */
const patience = 3

/** Asks for the next page whenever the list could have more and its end, which the mark reaches up from, is near. */
export function useNextPage<Row>(mark: Readonly<Ref<HTMLElement | null>>, list: () => PagedList<Row>): void {
  let seen = 0
  let fruitless = 0

  // Each observation begins with an answer, so a page that leaves room on the screen is followed by the next.
  const observer = new IntersectionObserver(sights => {
    const { length } = list().rows.value
    const isNear = sights.at(-1)?.isIntersecting
    fruitless = isNear && length === seen ? fruitless + 1 : 0
    seen = length
    if (isNear && fruitless < patience) void list().loadMore()
  })

  watch(
    () => [mark.value, list().rows.value, list().state.value === 'ready' && list().hasNext.value] as const,
    ([element, , hasMore]) => {
      observer.disconnect()
      if (element && hasMore) observer.observe(element)
    },
    { immediate: true, flush: 'post' },
  )
  onScopeDispose(() => observer.disconnect())
}
