import { definePages } from '@/router/pages'
import { code, codes, fromApp } from '@/router/parameters'

export const pages = definePages([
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
    takes: { currency: codes, symbol: codes, accountType: fromApp },
    component: () => import('./OpeningFeePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/payOpenPriceAccount',
    name: 'payOpenPriceAccount',
    title: 'fiatBankNew.paymentConfirmation',
    takes: { symbol: code, currency: code },
    component: () => import('./AccountFeePage.vue'),
  },
])
