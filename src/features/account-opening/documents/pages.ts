import { definePages } from '@/router/pages'
import { fromApp } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/information2',
    name: 'information2',
    title: 'fiatBankNew.completeAccountInfo',
    takes: { symbol: fromApp, documentType: fromApp },
    component: () => import('./IdentityPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/information3',
    name: 'information3',
    title: 'fiatBankNew.uploadMaterialTitle',
    component: () => import('./FundsPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/information4',
    name: 'information4',
    title: 'fiatBankNew.uploadMaterialTitle',
    component: () => import('./AddressPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/openAccountSuccess',
    name: 'openAccountSuccess',
    title: 'accountOpening.status',
    takes: { status: fromApp, manualStatus: fromApp },
    component: () => import('./StatusPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/submitSuccess',
    name: 'submitSuccess',
    title: 'fiatBankNew.applicationSubmitted',
    component: () => import('./SubmittedPage.vue'),
  },
])
