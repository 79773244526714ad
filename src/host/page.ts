import { inject, type InjectionKey, onScopeDispose, type ShallowRef } from 'vue'
import type { BackSource, OpenPage } from './pages'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')

/** The element that the page fills; popups stand in it, above the page's content. */
export const layerKey: InjectionKey<Readonly<ShallowRef<HTMLElement | null>>> = Symbol('layer')

/** The page that holds this component. */
export function usePage(): OpenPage {
  const page = inject(pageKey)
  if (!page) throw new Error('This component stands on no page.')
  return page
}

type EventName = Exclude<keyof OpenPage['events'], 'back'>

function onPage(name: EventName, listener: () => unknown): void {
  onScopeDispose(usePage().events[name].add(listener))
}

export const onPageShow = (listener: () => void) => onPage('show', listener)
export const onPageHide = (listener: () => void) => onPage('hide', listener)
export const onPageReady = (listener: () => void) => onPage('ready', listener)
export const onPageUnload = (listener: () => void) => onPage('unload', listener)
/** The page's refresh mark stays until the listener's promise has settled. */
export const onPullDown = (listener: () => unknown) => onPage('pullDown', listener)

/** The listener answers true when it took care of going back itself. */
export function onBackPress(listener: (source: BackSource) => boolean): void {
  onScopeDispose(usePage().events.back.add(listener))
}
