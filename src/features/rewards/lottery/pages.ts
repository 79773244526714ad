import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/activity/lottery/index',
    name: 'lottery',
    title: 'page.lottery',
    component: () => import('./LotteryPage.vue'),
  },
])
