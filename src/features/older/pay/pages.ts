/*
 * Declares the two older routes for sending; the second has a path only, without name or title.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/otc/TransferOut',
    name: 'TransferOut',
    title: 'page.withdraw',
    component: () => import('./SendPage.vue'),
  },
  { path: 'pagesA/project/otc/withdraw', component: () => import('./SendToAddressPage.vue') },
])
