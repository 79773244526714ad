/*
 * Declares the quick-start page and loads its component on demand.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/activity/quick-start/index',
    name: 'quickStart',
    title: 'activity.quickStart',
    component: () => import('./QuestionsPage.vue'),
  },
])
