import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/reward/index',
    name: 'reward',
    title: 'page.reward',
    component: () => import('./RewardsPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
]
