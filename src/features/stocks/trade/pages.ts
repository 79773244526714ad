import { definePages } from '@/router/pages'
import type { TabScreen } from '@/router/tabs'

export const pages = definePages([
  {
    path: 'pagesA/project/us/index',
    name: 'us',
    title: 'page.usHKStock',
    component: () => import('./ToStocksTab.vue'),
  },
])

export const tab: TabScreen = { load: () => import('./StocksTab.vue') }
