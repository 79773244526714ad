import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/order', name: 'C2Corder', title: 'page.c2cOrder' },
  { path: 'pagesA/project/C2C/order/appeal', name: 'C2CorderAppeal', title: 'page.submitAppeal' },
  { path: 'pagesA/project/C2C/order/appeal-success', name: 'C2CorderAppealSuccess', title: 'page.appealSuccess' },
  { path: 'pagesA/project/C2C/orderDetail', name: 'C2CorderDetail', title: 'page.c2cOrderDetail' },
  { path: 'pagesA/project/C2C/progress/buy', name: 'progressBuy', title: 'page.buyProgress' },
  { path: 'pagesA/project/C2C/progress/cancel', name: 'progressCancel', title: 'page.cancelProgress' },
  { path: 'pagesA/project/C2C/progress/sell', name: 'progressSell', title: 'page.sellProgress' },
]
