import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/history',
    name: 'transfer_history',
    title: 'page.transferHistory',
    component: () => import('./TransferHistoryPage.vue'),
  },
  {
    path: 'pagesA/project/assets/transfer',
    routes: [
      { name: 'Mutualtransfer', title: 'page.fundTransfer' },
      { name: 'transfer', title: 'page.fundTransfer' },
    ],
    component: () => import('./TransferPage.vue'),
  },
  {
    path: 'pagesA/project/assets/transferSucceed',
    name: 'transferSucceed',
    title: 'page.transferSuccess',
    component: () => import('./TransferDonePage.vue'),
  },
]
