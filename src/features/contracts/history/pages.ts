import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/trade/All-order', name: 'All-order', title: 'page.historyRecord' },
  { path: 'pagesA/project/trade/entruDetail', name: 'entruDetail', title: 'page.orderDetail' },
]
