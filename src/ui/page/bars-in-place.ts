import { onScopeDispose, type Ref, watch } from 'vue'

/** What scrolls an element. */
export function scrollerOf(element: Element): HTMLElement | undefined {
  const box = element.parentElement
  if (!box) return undefined
  return getComputedStyle(box).overflowY === 'auto' ? box : scrollerOf(box)
}

/** What is scrolled into view, by a page or by the browser, doesn't stop beneath a page's bars. */
export function keepClearOfBars(top: Readonly<Ref<Element | null>>, bottom: Readonly<Ref<Element | null>>): void {
  const heightOf = (bar: Element | null) => bar?.getBoundingClientRect().height ?? 0
  const sizes = new ResizeObserver(() => {
    const scroller = top.value && scrollerOf(top.value)
    if (!scroller) return
    const [above, below] = [top.value, bottom.value].map(bar => `calc(${heightOf(bar)}px + var(--gap-4))`)
    scroller.style.scrollPaddingBlock = `${above} ${below}`
  })
  watch(
    [top, bottom],
    bars => {
      sizes.disconnect()
      for (const bar of bars) if (bar) sizes.observe(bar)
    },
    { immediate: true, flush: 'post' },
  )
  onScopeDispose(() => sizes.disconnect())
}
