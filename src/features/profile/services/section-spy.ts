/*
 * Marks the section under the sticky head while the user scrolls, and scrolls to one on demand.
 * `show` pauses the marking, and it resumes when the page calls `scrolled`.
 */
import { onMounted, onScopeDispose, type Ref, ref } from 'vue'
import { glide } from '@/ui/calm'

/** Tells which section of a long page lies under its sticky head, and brings one there. */
export function useSectionSpy(page: Ref<HTMLElement | null>, head: Ref<HTMLElement | null>, first: string) {
  const current = ref(first)
  /** After a tap the chosen section stays marked until the user scrolls. */
  let isFollowing = true
  let observer: IntersectionObserver | undefined

  const sections = () => [...(page.value?.querySelectorAll<HTMLElement>('[data-section]') ?? [])]
  // The extra pixel puts the line just below the head: top 0 and height 55.5 give 57.
  const lineUnderHead = () =>
    head.value ? Math.ceil(Number.parseFloat(getComputedStyle(head.value).top) + head.value.offsetHeight) + 1 : 0

  function follow(): void {
    if (!isFollowing) return
    const line = lineUnderHead()
    // Relies on sections standing in document order: the last one whose top has passed the line is
    // current.
    const passed = sections().findLast(section => section.getBoundingClientRect().top <= line)
    current.value = passed?.dataset.section ?? first
  }

  function show(id: string): void {
    current.value = id
    isFollowing = false
    const section = sections().find(({ dataset }) => dataset.section === id)
    if (!section) return
    section.style.scrollMarginTop = `${lineUnderHead()}px`
    section.scrollIntoView({ behavior: glide() })
  }

  onMounted(() => {
    const line = lineUnderHead()
    // Leaves a band one pixel high at the line: of 800 pixels with the line at 57, 742 are cut off
    // below.
    observer = new IntersectionObserver(follow, { rootMargin: `-${line}px 0px -${innerHeight - line - 1}px 0px` })
    for (const section of sections()) observer.observe(section)
  })
  onScopeDispose(() => observer?.disconnect())

  return { current, show, scrolled: () => void (isFollowing = true) }
}
