/*
 * Declares the stock page, which takes a market, and a second entry without a title or parameters;
 * both load on demand.
 */
import { definePages } from '@/router/pages'
import { code } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/us/details',
    name: 'usDetails',
    title: 'page.stockDetail',
    takes: { market: code },
    component: () => import('./StockDetailPage.vue'),
  },
  { path: 'pagesA/project/us/n_stock', name: 'n_stock', title: '', component: () => import('./ToStockDetail.vue') },
])
