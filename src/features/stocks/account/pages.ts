/*
 * Declares the pages of the stock account for the router: the transfer form and what follows it,
 * the fees, and the kinds of account. Each component is imported inside a function, so its code is
 * loaded on demand.
 */
import { definePages } from '@/router/pages'
import { code, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/us/convert-detail',
    name: 'convertDetail',
    title: 'page.stockTransfer',
    // useApplication comes here by the name convertDetail, once the platform has taken a request.
    component: () => import('./transfer/TransferSentPage.vue'),
  },
  {
    path: 'pagesA/project/us/convert-stock',
    name: 'convertStock',
    title: 'page.stockTransfer',
    takes: { direction: oneOf('in', 'out') },
    // useApplication reads the direction, and without 'out' it takes 'in'.
    component: () => import('./transfer/TransferApplicationPage.vue'),
  },
  {
    path: 'pagesA/project/us/fee',
    name: 'fee',
    title: 'stockFee.title',
    takes: { market: code },
    component: () => import('./fees/FeePage.vue'),
  },
  {
    path: 'pagesA/project/us/stockAccountType',
    name: 'stockAccountType',
    title: 'stockAccountType.title',
    takes: { show: oneOf('platform') },
    component: () => import('./mode/StockAccountTypePage.vue'),
  },
])
