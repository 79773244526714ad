/*
 * Declares the page with the history of transfers, which takes no parameters.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/history',
    name: 'transfer_history',
    title: 'page.transferHistory',
    component: () => import('./TransferHistoryPage.vue'),
  },
])
