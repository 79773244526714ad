/*
 * Declares the pages on which a network, a coin, or a coin the user holds is chosen. Their
 * targetPage is limited to the listed names, since it says what the choice is for and which page
 * comes after it.
 */
import { definePages } from '@/router/pages'
import { code, flag, fromApp, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/network',
    name: 'network',
    title: 'page.selectNetwork',
    takes: { symbol: code, targetPage: oneOf('addCapital', 'withdraw'), name: fromApp, image: fromApp, fiat: fromApp },
    component: () => import('./NetworkPage.vue'),
  },
  {
    path: 'pagesA/project/assets/symbol',
    name: 'symbol',
    title: 'page.selectCurrency',
    takes: { targetPage: oneOf('addCapital', 'withdraw'), fiat: flag, isSearch: flag },
    component: () => import('./CoinPage.vue'),
  },
  {
    path: 'pagesA/project/assets/symbolWithdraw',
    name: 'symbolWithdraw',
    title: 'page.selectCurrency',
    takes: { targetPage: oneOf('withdraw', 'withdrawQx'), isQx: flag, isFiat: flag },
    window: { pullDown: '#ff82a3' },
    component: () => import('./HeldCoinPage.vue'),
  },
])
