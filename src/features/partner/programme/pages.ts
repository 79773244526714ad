import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/partner/agent', name: 'agent', title: 'page.agent' },
  { path: 'pagesA/partner/invite', name: 'invite', title: 'page.invite' },
  { path: 'pagesA/partner/kol', name: 'kol', title: 'KOL' },
  { path: 'pagesA/partner/webview', name: 'partnerWebview', title: '' },
]
