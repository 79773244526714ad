import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/reward/blindbox', name: 'blindbox', title: 'page.blindbox' },
  { path: 'pagesA/project/reward/goodsDetail', name: 'rewardGoodsDetail', title: 'page.reward' },
  { path: 'pagesA/project/reward/index', name: 'reward', title: 'page.reward' },
  { path: 'pagesA/activity/lottery/index', name: 'lottery', title: 'page.lottery' },
]
