/*
 * Declares the pages for viewing a bank account, closing it and confirming the closure. The first
 * two take the account number from the route as an `id`; the confirmation declares no parameters.
 */
import { definePages } from '@/router/pages'
import { id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/accountCancellation/cancellationReview',
    name: 'cancellationReview',
    title: 'fiatBankNew.cancelAccountTitle',
    // It says that an account was closed.
    linked: false,
    // The import sits in a function, so this entry loads the page when it is called.
    component: () => import('./ClosedPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/accountCancellation/index',
    name: 'accountCancellation',
    title: 'fiatBankNew.cancelAccountTitle',
    takes: { accountNumber: id },
    component: () => import('./ClosePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/fiatAccount',
    name: 'fiatAccount',
    title: 'fiatBankNew.myAccountTitle',
    takes: { accountNumber: id },
    component: () => import('./AccountPage.vue'),
  },
])
