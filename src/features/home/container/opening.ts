import type { PageOptions } from '@/host/pages'
import { storage } from '@/host/storage'
import { pendingTabKey, type TabSwitchRequest } from '@/router/tabs'
import { isMainTab } from './tabs'

/** The tab with which the container opens: one that was asked for while it was closed, or the one its options name. */
export function openingTab(options: PageOptions): TabSwitchRequest {
  const pending = storage.get<TabSwitchRequest>(pendingTabKey)
  storage.remove(pendingTabKey)
  if (pending?.tab) return pending
  const { switchTabbarTab, tab, ...params } = options
  const wanted = switchTabbarTab || tab
  return { tab: isMainTab(wanted) ? wanted : 'index', params }
}
