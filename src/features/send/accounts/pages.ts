import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/otc/AccountDetail',
    name: 'AccountDetail',
    title: 'page.AccountDetail',
    component: () => import('./AccountPage.vue'),
  },
  {
    path: 'pagesA/project/otc/AddCount',
    name: 'AddCount',
    title: 'page.AddCount',
    component: () => import('./EditAccountPage.vue'),
  },
  {
    path: 'pagesA/project/otc/withdrawAddAccount',
    name: 'withdrawAddAccount',
    title: 'page.addAccount',
    component: () => import('./EditAccountPage.vue'),
  },
]
