import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/zelvocard/index',
    name: 'zelvoCard',
    title: 'Zelvo Card',
    component: () => import('./purchase/PurchasePage.vue'),
  },
  {
    path: 'pagesA/project/zelvocard/query',
    name: 'zelvoCardQuery',
    title: 'prepaidCard.navTitle',
    component: () => import('./lookup/LookupPage.vue'),
  },
]
