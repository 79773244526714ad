import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/trade/test',
    component: () => import('./SampleBookPage.vue'),
  },
]
