/*
 * Defines the routes for adding a payee and for viewing one, with the parameters each takes.
 * Components are imported inside functions, so a page's code loads only when its function is
 * called.
 */
import { definePages } from '@/router/pages'
import { code, fromApp, id, recordIds } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/transferOut/addBank',
    name: 'addBank',
    title: 'fiatBank.newPayee',
    takes: { symbol: code, sharedAccountId: fromApp },
    component: () => import('./AddPayeePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/transferOut/bankDetails',
    name: 'transferOutBankDetails',
    title: 'fiatBankNew.viewPaymentInfo',
    takes: { id, counterpartyId: id, bankData: recordIds },
    component: () => import('./PayeePage.vue'),
  },
])
