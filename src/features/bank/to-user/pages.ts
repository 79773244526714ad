/*
 * Declares the pages for paying another user: choosing the payee, the payment itself and its
 * result.
 */
import { definePages } from '@/router/pages'
import { flag, fromApp } from '@/router/parameters'

/**
 * `scanRequest` opens "bankQxIndex" by name and passes a scanned id as `user`, so renaming either
 * here must be matched there.
 */
export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/bankQx/index',
    name: 'bankQxIndex',
    title: 'fiatBank.bankQx.navTitle',
    takes: {
      user: fromApp,
      transferTarget: fromApp,
      amount: fromApp,
      symbol: fromApp,
      acceptCoin: fromApp,
      payCoin: fromApp,
      accountId: fromApp,
    },
    // This entry loads the payment page on demand, as the other two do theirs.
    component: () => import('./PaymentPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/bankQx/result',
    name: 'bankQxResult',
    title: 'fiatBank.bankQxResult.navTitle',
    component: () => import('./PaymentResultPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/withdrawBankQx',
    name: 'withdrawBankQx',
    title: 'fiatBankNew.internalTransferTitle',
    takes: { isQx: flag, coin: fromApp, accountId: fromApp, check: fromApp, targetPage: fromApp },
    component: () => import('./PayeePage.vue'),
  },
])
