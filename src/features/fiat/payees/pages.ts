import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/transferOut/addBank',
    name: 'addBank',
    title: 'fiatBank.newPayee',
    component: () => import('./AddPayeePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/transferOut/bankDetails',
    name: 'transferOutBankDetails',
    title: 'fiatBankNew.viewPaymentInfo',
    component: () => import('./PayeePage.vue'),
  },
]
