import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/addCapital',
    name: 'addCapital',
    title: 'page.addFunds',
    component: () => import('./DepositPage.vue'),
  },
]
