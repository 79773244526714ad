import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/bDetails',
    name: 'bDetails',
    title: 'page.currencyDetails',
    component: () => import('./CoinBalancePage.vue'),
  },
  {
    path: 'pagesA/project/assets/bDetailsContract',
    name: 'bDetailsContract',
    title: 'page.contractAccount',
    component: () => import('./ContractAccountPage.vue'),
  },
  {
    path: 'pagesA/project/assets/bDetailsFund',
    name: 'bDetailsFund',
    title: 'page.capitalAccount',
    component: () => import('./FundsAccountPage.vue'),
  },
]
