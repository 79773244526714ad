/*
 * Defines the page on which a person fills in the application form.
 */
import { definePages } from '@/router/pages'
import { fromApp } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/informationUS',
    name: 'informationUS',
    title: 'fiatBankNew.completeAccountInfo',
    takes: { symbol: fromApp },
    // Loaded when the page is first needed, not with this list.
    component: () => import('./PersonPage.vue'),
  },
])
