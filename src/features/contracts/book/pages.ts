/*
 * Registers the sample book's path, its component behind a dynamic import.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/trade/test',
    component: () => import('./SampleBookPage.vue'),
  },
])
