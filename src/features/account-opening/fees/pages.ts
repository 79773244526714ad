import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/addAccount',
    name: 'addAccount',
    title: 'fiatBankNew.addAccountTitle',
    component: () => import('./NewAccountPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/payOpenPrice',
    name: 'payOpenPrice',
    title: 'fiatBankNew.payOpeningFee',
    component: () => import('./OpeningFeePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/payOpenPriceAccount',
    name: 'payOpenPriceAccount',
    title: 'fiatBankNew.paymentConfirmation',
    component: () => import('./AccountFeePage.vue'),
  },
]
