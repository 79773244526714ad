import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/informationUS', name: 'informationUS', title: '完善开户信息' },
]
