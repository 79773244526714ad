import type { Component } from 'vue'
import { emit } from '@/host/events'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { encodeParameters, type RouteParameters } from './address'

export type MainTab = 'index' | 'trade' | 'us' | 'bank' | 'personal' | 'currencyExchange'

/** The screen behind a tab. */
export interface TabScreen {
  load: () => Promise<{ default: Component }>
  /** Given to the tab's component. */
  props?: Record<string, unknown>
}

/** Each feature brings its own; the container shows them. */
export const tabScreens: Partial<Record<MainTab, TabScreen>> = {}

export interface TabSwitchRequest {
  /** The market is a part of the home tab. */
  tab: MainTab | 'market'
  params?: RouteParameters
}

declare module '@/host/events' {
  interface AppEvents {
    switchTabbar: Required<TabSwitchRequest>
  }
}

export const containerPath = 'pages/project/index/index'
export const pendingTabKey = 'ZELVO_SWITCH_TABBAR_PENDING'

/** How many pages lie above the container; nothing when it isn't open. */
function pagesAboveContainer(): number | undefined {
  if (pages.top()?.path === containerPath) return 0
  const position = pages.stack.findIndex(page => page.path === containerPath)
  return position < 0 ? undefined : pages.stack.length - 1 - position
}

/** Shows a tab of the container, which is brought to the top or opened for it. */
export function switchTabbar({ tab, params = {} }: TabSwitchRequest): void {
  const above = pagesAboveContainer()
  if (above === undefined) {
    storage.set(pendingTabKey, { tab, params })
    pages.relaunch(`/${containerPath}?${encodeParameters({ ...params, switchTabbarTab: tab })}`)
    return
  }
  emit('switchTabbar', { tab, params })
  if (above > 0) pages.close(above)
}
