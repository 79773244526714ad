import type { Component } from 'vue'
import type { MainTab } from '@/router/tabs'
import HomeTab from '../tab/HomeTab.vue'

export interface HostedTab {
  load: () => Promise<{ default: Component }>
  /** Given to the tab's component. */
  props?: Record<string, unknown>
}

const coming = (tab: MainTab): HostedTab => ({ load: () => import('./ComingTab.vue'), props: { tab } })

/**
 * The screens behind the tabs. All but the first are loaded when they are displayed; a feature's own screen comes
 * through its door:
 * `{ load: async () => ({ default: (await import('@/features/bank')).BankTab }) }`
 */
export const hostedTabs: Record<MainTab, HostedTab> = {
  index: { load: async () => ({ default: HomeTab }) },
  trade: coming('trade'),
  us: coming('us'),
  bank: coming('bank'),
  personal: coming('personal'),
  currencyExchange: coming('currencyExchange'),
}
