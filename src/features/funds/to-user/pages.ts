/*
 * Declares the pages for paying another user: finding the payee, entering the transfer, and seeing
 * how it ended. The result page takes no parameters, as the outcome is handed over in memory
 * before it opens.
 */
import { definePages } from '@/router/pages'
import { code, fromApp } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/withdrawQx',
    name: 'withdrawQx',
    title: 'page.transferToAccount',
    takes: { symbol: code, check: fromApp, targetPage: fromApp },
    component: () => import('./PayeePage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/withdrawQxResult',
    name: 'withdrawQxResult',
    component: () => import('./TransferResultPage.vue'),
    title: 'page.transfer',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/withdrawQxUser',
    name: 'withdrawQxUser',
    title: 'page.transfer',
    takes: { symbol: fromApp },
    component: () => import('./TransferPage.vue'),
  },
])
