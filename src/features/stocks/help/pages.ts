import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/trade/helpCenter',
    name: 'helpCenter',
    title: 'page.helpCenter',
    component: () => import('./StockHelpPage.vue'),
  },
]
