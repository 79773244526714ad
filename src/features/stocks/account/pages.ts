import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/us/convert-detail',
    name: 'convertDetail',
    title: 'page.stockTransfer',
    component: () => import('./transfer/TransferSentPage.vue'),
  },
  {
    path: 'pagesA/project/us/convert-stock',
    name: 'convertStock',
    title: 'page.stockTransfer',
    component: () => import('./transfer/TransferApplicationPage.vue'),
  },
  {
    path: 'pagesA/project/us/fee',
    name: 'fee',
    title: 'stockFee.title',
    component: () => import('./fees/FeePage.vue'),
  },
  {
    path: 'pagesA/project/us/stockAccountType',
    name: 'stockAccountType',
    title: 'stockAccountType.title',
    component: () => import('./mode/StockAccountTypePage.vue'),
  },
]
