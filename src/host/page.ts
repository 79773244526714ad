import { inject, type InjectionKey, onScopeDispose } from 'vue'
import type { BackSource, OpenPage } from './pages'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')

/** The page that holds this component. */
export function usePage(): OpenPage {
  const page = inject(pageKey)
  if (!page) throw new Error('This component stands on no page.')
  return page
}

type EventName = Exclude<keyof OpenPage['events'], 'back'>

function onPage(name: EventName, listener: () => void): void {
  onScopeDispose(usePage().events[name].add(listener))
}

export const onPageShow = (listener: () => void) => onPage('show', listener)
export const onPageHide = (listener: () => void) => onPage('hide', listener)
export const onPageReady = (listener: () => void) => onPage('ready', listener)
export const onPageUnload = (listener: () => void) => onPage('unload', listener)
export const onPullDown = (listener: () => void) => onPage('pullDown', listener)
export const onReachBottom = (listener: () => void) => onPage('reachBottom', listener)

/** The listener answers true when it took care of going back itself. */
export function onBackPress(listener: (source: BackSource) => boolean): void {
  onScopeDispose(usePage().events.back.add(listener))
}
