import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/informationUS',
    name: 'informationUS',
    title: 'fiatBankNew.completeAccountInfo',
    component: () => import('./PersonPage.vue'),
  },
]
