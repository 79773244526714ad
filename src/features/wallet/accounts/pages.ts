/*
 * Registers the stock account page, which takes US or HK as its market and is imported on demand.
 */
import { definePages } from '@/router/pages'
import { oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/wallet/usAccount',
    name: 'usAccount',
    title: 'page.usAccount',
    takes: { market: oneOf('US', 'HK') },
    component: () => import('./stocks/StockAccountPage.vue'),
  },
])
