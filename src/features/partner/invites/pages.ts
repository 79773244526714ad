import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/invite',
    name: 'bankInvite',
    title: 'invite.navTitle',
    component: () => import('./BankInvitePage.vue'),
  },
]
