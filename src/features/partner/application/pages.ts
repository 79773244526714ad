/*
 * Defines the route to the application form, with `kol` and `agent` as its sources.
 */
import { definePages } from '@/router/pages'
import { oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/partner/agent-apply',
    name: 'agentApply',
    title: 'page.applyAgent',
    takes: { source: oneOf('kol', 'agent') },
    component: () => import('./ApplicationPage.vue'),
  },
])
