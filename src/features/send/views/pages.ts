import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/otc/charge',
    name: 'charge',
    title: 'page.deposit',
    component: () => import('./DepositPage.vue'),
  },
  {
    path: 'pagesA/project/otc/CurrencyCharge',
    name: 'CurrencyCharge',
    title: 'page.CurrencyCharge',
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
    component: () => import('./RecordPage.vue'),
  },
  {
    path: 'pagesA/project/otc/TransactionHistory',
    name: 'TransactionHistory',
    title: 'page.TransactionHistory',
    component: () => import('./TransactionHistoryPage.vue'),
  },
]
