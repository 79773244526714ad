import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/invite', name: 'bankInvite', title: '邀请好友开通银行账户' },
]
