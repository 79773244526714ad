/*
 * Defines the routes of a transfer out, from choosing the payee through the amount and the review
 * to the page shown after sending. Only the first declares parameters: the later steps have no
 * takes, so a value added to their links would need declaring here.
 */
import { definePages } from '@/router/pages'
import { code, fromApp, id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/transferOut/index',
    name: 'transferOut',
    title: 'fiatBankNew.transferOutFiat',
    takes: { coin: code, accountId: id, sharedAccountId: fromApp },
    component: () => import('./PayeesPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/transferOut/indexStep2',
    name: 'transferOutIndexStep2',
    title: 'fiatBankNew.confirmPaymentAccount',
    component: () => import('./AmountPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/transferOut/indexStep3',
    name: 'transferOutIndexStep3',
    title: 'fiatBankNew.transferInfoConfirm',
    component: () => import('./ReviewPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/transferOut/result',
    name: 'transferOutResult',
    title: 'fiatBankNew.transferSubmitSuccess',
    component: () => import('./SentPage.vue'),
  },
])
