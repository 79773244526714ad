import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/statement', name: 'statement', title: '银行账单' },
  { path: 'pagesA/project/fiatDAW/editAddress', name: 'editAddress', title: '修改地址' },
]
