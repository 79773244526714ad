import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/accountCancellation/cancellationReview',
    name: 'cancellationReview',
    title: 'fiatBankNew.cancelAccountTitle',
    component: () => import('./ClosedPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/accountCancellation/index',
    name: 'accountCancellation',
    title: 'fiatBankNew.cancelAccountTitle',
    component: () => import('./ClosePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/fiatAccount',
    name: 'fiatAccount',
    title: 'fiatBankNew.myAccountTitle',
    component: () => import('./AccountPage.vue'),
  },
]
