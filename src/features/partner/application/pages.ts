import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/partner/agent-apply',
    name: 'agentApply',
    title: 'page.applyAgent',
    component: () => import('./ApplicationPage.vue'),
  },
]
