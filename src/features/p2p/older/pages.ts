import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/coin', name: 'C2Ccoin', title: 'page.currencyManage' },
  { path: 'pagesA/project/C2C/index', name: 'C2C', title: 'page.c2cHome' },
  { path: 'pagesA/project/C2C/main', name: 'C2C', title: 'page.c2cHome' },
  { path: 'pagesA/project/C2C/progress/order', name: 'progressOrder', title: 'page.orderProgress' },
]
