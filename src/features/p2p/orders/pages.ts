import type { Page } from '@/router/pages'

const order = () => import('./OrderPage.vue')

export const pages: Page[] = [
  {
    path: 'pagesA/project/C2C/order',
    name: 'C2Corder',
    title: 'page.c2cOrder',
    component: () => import('./OrdersPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/C2C/order/appeal',
    name: 'C2CorderAppeal',
    title: 'page.submitAppeal',
    component: () => import('./AppealPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/order/appeal-success',
    name: 'C2CorderAppealSuccess',
    title: 'page.appealSuccess',
    component: () => import('./AppealSentPage.vue'),
  },
  { path: 'pagesA/project/C2C/orderDetail', name: 'C2CorderDetail', title: 'page.c2cOrderDetail', component: order },
  { path: 'pagesA/project/C2C/progress/buy', name: 'progressBuy', title: 'page.buyProgress', component: order },
  {
    path: 'pagesA/project/C2C/progress/cancel',
    name: 'progressCancel',
    title: 'page.cancelProgress',
    component: () => import('./CancelPage.vue'),
  },
  { path: 'pagesA/project/C2C/progress/sell', name: 'progressSell', title: 'page.sellProgress', component: order },
]
