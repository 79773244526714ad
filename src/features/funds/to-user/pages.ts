import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/withdrawQx',
    name: 'withdrawQx',
    title: 'page.transferToAccount',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/withdrawQxResult',
    name: 'withdrawQxResult',
    title: 'page.transfer',
    window: { pullDown: '#ff82a3' },
  },
  { path: 'pagesA/project/assets/withdrawQxUser', name: 'withdrawQxUser', title: 'page.transfer' },
]
