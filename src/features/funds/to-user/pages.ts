import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/withdrawQx',
    name: 'withdrawQx',
    title: 'page.transferToAccount',
    component: () => import('./PayeePage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/withdrawQxResult',
    name: 'withdrawQxResult',
    component: () => import('./TransferResultPage.vue'),
    title: 'page.transfer',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/withdrawQxUser',
    name: 'withdrawQxUser',
    title: 'page.transfer',
    component: () => import('./TransferPage.vue'),
  },
]
