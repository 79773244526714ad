import { inject, type InjectionKey, onMounted, onScopeDispose } from 'vue'
import { createHook } from './hooks'
import { onPageHide, onPageShow, usePage } from './page'
import type { BackSource, OpenPage, PageDefinition } from './pages'

export type TabParameters = Record<string, unknown>

/** What a tab of the container does when it comes and goes. */
export interface TabLifecycle {
  /** Once, when the tab is first displayed. */
  handlePageLoad?(parameters: TabParameters): void
  /** Whenever it comes on screen, by a switch or with the whole page; each time with what it is to begin with, once. */
  handlePageShow?(parameters: TabParameters): void
  handlePageHide?(): void
}

export const tabKey: InjectionKey<Set<TabLifecycle>> = Symbol('tab')

/** For the component of a tab. One that also stands on a page of its own is called by that page. */
export function onTab(lifecycle: TabLifecycle): void {
  const lifecycles = inject(tabKey, undefined)
  if (lifecycles) {
    lifecycles.add(lifecycle)
    onScopeDispose(() => lifecycles.delete(lifecycle))
    return
  }
  let { options } = usePage()
  onMounted(() => lifecycle.handlePageLoad?.(options))
  onPageShow(() => {
    lifecycle.handlePageShow?.(options)
    options = {}
  })
  onPageHide(() => lifecycle.handlePageHide?.())
}

/** A tab is a page to the components in it: it shows and hides by itself, and is asked to go back only while shown. */
export function createTabPage(page: OpenPage, component: PageDefinition['component']): OpenPage {
  const [show, ready, hide, back] = [createHook(), createHook(), createHook(), createHook<[BackSource]>()]
  const events = { ...page.events, show, ready, hide, back, pullDown: createHook() }
  let isMounted = false
  let isShown = false
  let wasShown = false
  page.events.back.add(source => isShown && back.ask(source))
  return Object.create(page, {
    definition: { value: { ...page.definition, component } },
    events: { value: events },
    isMounted: { get: () => isMounted },
    isShown: { get: () => isShown },
    isOnTop: { get: () => isShown && page.isOnTop },
    mounted: { value: () => void (isMounted = true) },
    show: {
      value() {
        if (isShown) return
        isShown = true
        show.call()
        if (!wasShown) ready.call()
        wasShown = true
      },
    },
    hide: {
      value() {
        if (!isShown) return
        isShown = false
        hide.call()
      },
    },
  })
}
