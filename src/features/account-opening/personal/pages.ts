import { definePages } from '@/router/pages'
import { codes } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/informationUS',
    name: 'informationUS',
    title: 'fiatBankNew.completeAccountInfo',
    takes: { symbol: codes },
    component: () => import('./PersonPage.vue'),
  },
])
