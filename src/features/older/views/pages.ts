/*
 * Lists the deposit, receiving and record pages with their paths, names and title keys. Some also
 * declare a parameter that they take, checked as a code. Each component is a function around a
 * dynamic import, so a page's code is fetched when it is needed and not with this list.
 */
import { definePages } from '@/router/pages'
import { code } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/otc/charge',
    name: 'charge',
    title: 'page.deposit',
    takes: { fromCurrency: code },
    component: () => import('./DepositPage.vue'),
  },
  {
    path: 'pagesA/project/otc/CurrencyCharge',
    name: 'CurrencyCharge',
    title: 'page.CurrencyCharge',
    takes: { fromCurrency: code },
    component: () => import('./CurrencyDepositPage.vue'),
  },
  {
    path: 'pagesA/project/otc/Receive',
    name: 'Receive',
    title: 'page.Receive',
    component: () => import('./ReceivePage.vue'),
  },
  {
    path: 'pagesA/project/otc/Record',
    name: 'Record',
    title: 'page.depositRecord',
    takes: { type: code },
    component: () => import('./RecordPage.vue'),
  },
  {
    path: 'pagesA/project/otc/TransactionHistory',
    name: 'TransactionHistory',
    title: 'page.TransactionHistory',
    component: () => import('./TransactionHistoryPage.vue'),
  },
])
