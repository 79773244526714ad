import type { PageOptions } from '@/host/pages'
import { storage } from '@/host/storage'
import { pendingTabKey, type TabSwitchRequest } from '@/router/tabs'
import { isMainTab } from './tabs'

/** The tab with which the container opens: one that was asked for while it was closed, or the one its options name. */
export function openingTab(options: PageOptions): TabSwitchRequest | undefined {
  const pending = storage.get<TabSwitchRequest>(pendingTabKey)
  storage.remove(pendingTabKey)
  if (pending?.tab) return pending
  const { switchTabbarTab, tab, ...params } = options
  const name = switchTabbarTab || tab
  return isMainTab(name) ? { tab: name, params } : undefined
}
