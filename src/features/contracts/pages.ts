import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/trade/All-order', name: 'All-order', title: 'page.historyRecord' },
  { path: 'pagesA/project/trade/detail', name: 'detail', title: 'page.contractDetail' },
  { path: 'pagesA/project/trade/entruDetail', name: 'entruDetail', title: 'page.orderDetail' },
  { path: 'pagesA/project/trade/helpCenter', name: 'helpCenter', title: 'page.helpCenter' },
  { path: 'pagesA/project/trade/index', name: 'trade', title: 'page.contract' },
  { path: 'pagesA/project/trade/test' },
]
