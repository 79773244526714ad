/*
 * Declares the older route for selling, which takes the currency to sell from.
 */
import { definePages } from '@/router/pages'
import { code } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/otc/sell',
    name: 'sell',
    title: 'page.sell',
    takes: { fromCurrency: code },
    component: () => import('./SellPage.vue'),
  },
])
