/*
 * Registers four wallet routes: the home page, two account pages and a search. Each component sits
 * behind a dynamic import, so its code loads when that function is called. The capitalAccount
 * route takes a flag, the search a 0 or 1.
 */
import { definePages } from '@/router/pages'
import { flag, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/wallet/capitalAccount',
    name: 'capitalAccount',
    title: 'page.capitalAccount',
    takes: { fiat: flag },
    component: () => import('./FundsAccountPage.vue'),
  },
  {
    path: 'pagesA/project/wallet/index',
    name: 'walletIndex',
    title: 'page.walletHome',
    component: () => import('./WalletPage.vue'),
  },
  {
    path: 'pagesA/project/wallet/search',
    name: 'search',
    title: 'page.search',
    takes: { isFiat: oneOf(0, 1) },
    component: () => import('./SearchPage.vue'),
  },
  {
    path: 'pagesA/project/wallet/tractAccount',
    name: 'tractAccount',
    title: 'page.contractAccount',
    component: () => import('./ContractAccountPage.vue'),
  },
])
