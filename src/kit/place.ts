import { hasInjectionContext, inject, onScopeDispose } from 'vue'
import { pageKey, usePage } from '@/host/page'
import { pages } from '@/host/pages'

/** Answers come late. By then the user may have left the page, or opened another one over it. */
export function usePlace() {
  const page = usePage()
  return {
    isOnTop: () => page.isOnTop,
    /** Also beneath others. */
    isOpen: () => pages.stack.some(({ id }) => id === page.id),
  }
}

/**
 * Waits until the user looks at this page: at once, or when they come back to it. Gives false when it is gone by then, so
 * that what a late answer brings changes no other page.
 */
export function useReturn(): () => Promise<boolean> {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  let isOpen = true
  const waiting = new Set<(isBack: boolean) => void>()
  const answer = (isBack: boolean) => {
    for (const resolve of waiting) resolve(isBack)
    waiting.clear()
  }
  onScopeDispose(() => {
    isOpen = false
    answer(false)
  })
  if (page) onScopeDispose(page.events.show.add(() => answer(true)))
  return async () => {
    if (!isOpen || !page || page.isOnTop) return isOpen
    return new Promise(resolve => waiting.add(resolve))
  }
}
