import { definePages } from '@/router/pages'
import { id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/reward/goodsDetail',
    name: 'rewardGoodsDetail',
    title: 'page.reward',
    takes: { id },
    component: () => import('./GoodsPage.vue'),
  },
])
