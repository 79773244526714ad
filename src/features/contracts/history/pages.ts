import { definePages } from '@/router/pages'
import { oneOf, recordIds } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/trade/All-order',
    name: 'All-order',
    title: 'page.historyRecord',
    takes: { tab: oneOf('positions') },
    component: () => import('./HistoryPage.vue'),
  },
  {
    path: 'pagesA/project/trade/entruDetail',
    name: 'entruDetail',
    title: 'page.orderDetail',
    takes: { item: recordIds },
    component: () => import('./OrderPage.vue'),
  },
])
