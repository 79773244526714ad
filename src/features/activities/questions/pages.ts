import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/activity/quick-start/index',
    name: 'quickStart',
    title: 'activity.quickStart',
    component: () => import('./QuestionsPage.vue'),
  },
]
