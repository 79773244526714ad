import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/otc/TransferOut', name: 'TransferOut', title: 'page.withdraw' },
  { path: 'pagesA/project/otc/withdraw' },
]
