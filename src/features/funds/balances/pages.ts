/*
 * Declares three pages about balances: one for a coin, one for its contract account and one for
 * its funding account. The entries say which parameters a page takes, and a component is imported
 * only when its loader is called.
 */
import { definePages } from '@/router/pages'
import { code, flag, fromApp } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/bDetails',
    name: 'bDetails',
    title: 'page.currencyDetails',
    takes: { symbol: code, name: fromApp, image: fromApp, fiat: flag, targetPage: fromApp },
    component: () => import('./CoinBalancePage.vue'),
  },
  {
    path: 'pagesA/project/assets/bDetailsContract',
    name: 'bDetailsContract',
    title: 'page.contractAccount',
    takes: { symbol: code },
    component: () => import('./ContractAccountPage.vue'),
  },
  {
    path: 'pagesA/project/assets/bDetailsFund',
    name: 'bDetailsFund',
    title: 'page.capitalAccount',
    takes: { symbol: code },
    component: () => import('./FundsAccountPage.vue'),
  },
])
