import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/trade/All-order',
    name: 'All-order',
    title: 'page.historyRecord',
    component: () => import('./HistoryPage.vue'),
  },
  {
    path: 'pagesA/project/trade/entruDetail',
    name: 'entruDetail',
    title: 'page.orderDetail',
    component: () => import('./OrderPage.vue'),
  },
]
