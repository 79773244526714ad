import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/C2C/merchantDetails',
    name: 'merchantDetails',
    title: 'page.merchantDetail',
    component: () => import('./ShopPage.vue'),
  },
]
