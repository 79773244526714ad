import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/activity/lottery/index',
    name: 'lottery',
    title: 'page.lottery',
    component: () => import('./LotteryPage.vue'),
  },
]
