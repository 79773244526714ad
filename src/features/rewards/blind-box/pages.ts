import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/reward/blindbox',
    name: 'blindbox',
    title: 'page.blindbox',
    component: () => import('./BlindBoxPage.vue'),
  },
]
