import type { Component } from 'vue'
import type { MainTab } from '@/router/tabs'

type LoadComponent = () => Promise<{ default: Component }>

const comingTab: LoadComponent = () => import('./ComingTab.vue')

/** The screens behind the tabs; each is loaded when it is first displayed. */
export const tabComponents: Record<MainTab, LoadComponent> = {
  index: () => import('../tab/HomeTab.vue'),
  trade: comingTab,
  us: comingTab,
  bank: comingTab,
  personal: comingTab,
  currencyExchange: comingTab,
}
