import type { Page } from '@/router/pages'
import type { TabScreen } from '@/router/tabs'

export const pages: Page[] = [
  {
    path: 'pages/project/fiatDAW/index',
    routes: [
      { name: 'quickStartFiatDAW', title: '' },
      { name: 'bank', title: '' },
    ],
  },
  { path: 'pages/project/fiatDAW/indexNot' },
]

export const tab: TabScreen = { load: () => import('./BankTab.vue') }
