import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/reward/goodsDetail',
    name: 'rewardGoodsDetail',
    title: 'page.reward',
    component: () => import('./GoodsPage.vue'),
  },
]
