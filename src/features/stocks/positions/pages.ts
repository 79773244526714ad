import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/us/orderdetail',
    name: 'orderdetail',
    title: '',
    component: () => import('./OrderPage.vue'),
  },
]
