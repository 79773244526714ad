import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/us/details',
    name: 'usDetails',
    title: 'page.stockDetail',
    component: () => import('./StockDetailPage.vue'),
  },
  { path: 'pagesA/project/us/n_stock', name: 'n_stock', title: '', component: () => import('./ToStockDetail.vue') },
]
