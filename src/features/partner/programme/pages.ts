/*
 * Defines the programme's routes, three of which share a page under different names and titles.
 */
import { definePages } from '@/router/pages'

/**
 * One loader for those three, so they lead to the same component.
 */
const programme = () => import('./ProgrammePage.vue')

export const pages = definePages([
  { path: 'pagesA/partner/agent', name: 'agent', title: 'page.agent', component: programme },
  { path: 'pagesA/partner/invite', name: 'invite', title: 'page.invite', component: programme },
  { path: 'pagesA/partner/kol', name: 'kol', title: 'service.kol', component: programme },
  {
    path: 'pagesA/partner/webview',
    name: 'partnerWebview',
    title: 'rj.dashboard',
    component: () => import('./DashboardPage.vue'),
  },
])
