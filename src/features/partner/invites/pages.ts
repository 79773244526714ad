/*
 * Defines the route to the invitation page, imported when its loader runs.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/invite',
    name: 'bankInvite',
    title: 'invite.navTitle',
    component: () => import('./BankInvitePage.vue'),
  },
])
