/*
 * Declares the page for adding funds, which takes a coin, its network and further details of the
 * two.
 */
import { definePages } from '@/router/pages'
import { code } from '@/router/parameters'
import { aboutCoin } from '../coins/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/addCapital',
    name: 'addCapital',
    title: 'page.addFunds',
    takes: { symbol: code, network: code, ...aboutCoin },
    component: () => import('./DepositPage.vue'),
  },
])
