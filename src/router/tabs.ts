import { emit } from '@/host/events'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { encodeParameters, type RouteParameters } from './address'

export type MainTab = 'index' | 'trade' | 'us' | 'bank' | 'personal' | 'currencyExchange'

export interface TabSwitchRequest {
  tab: string
  params?: RouteParameters
}

export const containerPath = 'pages/project/index/index'
export const pendingTabKey = 'ZELVO_SWITCH_TABBAR_PENDING'

/** Shows a tab of the container, which is brought to the top or opened for it. */
export function switchTabbar({ tab, params = {} }: TabSwitchRequest): void {
  const position = pages.stack.findIndex(page => page.path === containerPath)
  if (position >= 0) {
    emit('switchTabbar', { tab, params })
    const above = pages.stack.length - position - 1
    if (above > 0) pages.close(above)
    return
  }
  storage.set(pendingTabKey, { tab, params })
  pages.relaunch(`/${containerPath}?${encodeParameters({ ...params, switchTabbarTab: tab })}`)
}
