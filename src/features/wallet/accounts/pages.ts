import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/wallet/capitalAccount',
    name: 'capitalAccount',
    title: 'page.capitalAccount',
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
    component: () => import('./SearchPage.vue'),
  },
  {
    path: 'pagesA/project/wallet/tractAccount',
    name: 'tractAccount',
    title: 'page.contractAccount',
    component: () => import('./ContractAccountPage.vue'),
  },
  {
    path: 'pagesA/project/wallet/usAccount',
    name: 'usAccount',
    title: 'page.usAccount',
    component: () => import('./stocks/StockAccountPage.vue'),
  },
]
