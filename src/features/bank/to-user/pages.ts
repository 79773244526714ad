import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/bankQx/index',
    name: 'bankQxIndex',
    title: 'fiatBank.bankQx.navTitle',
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
    component: () => import('./PayeePage.vue'),
  },
]
