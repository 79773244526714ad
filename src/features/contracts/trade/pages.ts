import { definePages } from '@/router/pages'
import type { TabScreen } from '@/router/tabs'

export const pages = definePages([
  {
    path: 'pagesA/project/trade/index',
    name: 'trade',
    title: 'page.contract',
    component: () => import('./TradeScreen.vue'),
  },
])

export const tab: TabScreen = { load: () => import('./ContractsTab.vue') }
