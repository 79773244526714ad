import { inject, type InjectionKey, onScopeDispose } from 'vue'
import { createHook } from './hooks'
import type { OpenPage } from './pages'

export type TabParameters = Record<string, unknown>

/** What a tab of the container does when it comes and goes. */
export interface TabLifecycle {
  /** Once, when the tab is first displayed. */
  handlePageLoad?(parameters: TabParameters): void
  /** Whenever it comes on screen, by a switch or with the whole page. */
  handlePageShow?(parameters: TabParameters): void
  handlePageHide?(): void
}

export const tabKey: InjectionKey<Set<TabLifecycle>> = Symbol('tab')

/** For components of a tab; on a page of its own nothing is called. */
export function onTab(lifecycle: TabLifecycle): void {
  const lifecycles = inject(tabKey, undefined)
  lifecycles?.add(lifecycle)
  onScopeDispose(() => lifecycles?.delete(lifecycle))
}

/** A tab is a page to the components in it: it shows and hides by itself, and shares the rest with its page. */
export function createTabPage(page: OpenPage): OpenPage {
  const own = { show: createHook(), hide: createHook(), pullDown: createHook(), reachBottom: createHook() }
  const events = { ...page.events, ...own }
  let isShown = false
  const turn = (shown: boolean) => () => {
    if (isShown === shown) return
    isShown = shown
    events[shown ? 'show' : 'hide'].call()
  }
  return Object.create(page, {
    events: { value: events },
    isShown: { get: () => isShown },
    show: { value: turn(true) },
    hide: { value: turn(false) },
  })
}
