/*
 * Declares the page for moving money between own accounts, and the one that follows a transfer.
 * The first has two route names on one path, so both names share its parameters and component.
 */
import { definePages } from '@/router/pages'
import { code, flag, id, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/transfer',
    takes: { from: oneOf('funds', 'contract'), isFiat: flag, coin: code, symbol: code, accountId: id },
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
])
