/*
 * Declares the stock help page, which loads on demand and takes no parameters.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/trade/helpCenter',
    name: 'helpCenter',
    title: 'page.helpCenter',
    component: () => import('./StockHelpPage.vue'),
  },
])
