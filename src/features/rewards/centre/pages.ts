import { definePages } from '@/router/pages'
import { code, id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/reward/index',
    name: 'reward',
    title: 'page.reward',
    takes: { couponId: id, couponType: code },
    component: () => import('./RewardsPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
])
