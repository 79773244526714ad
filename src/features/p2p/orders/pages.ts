import { definePages } from '@/router/pages'
import { id } from '@/router/parameters'

const order = () => import('./OrderPage.vue')

export const pages = definePages([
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
    takes: { orderNo: id },
    component: () => import('./AppealPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/order/appeal-success',
    name: 'C2CorderAppealSuccess',
    title: 'page.appealSuccess',
    component: () => import('./AppealSentPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/orderDetail',
    name: 'C2CorderDetail',
    title: 'page.c2cOrderDetail',
    takes: { orderNo: id },
    component: order,
  },
  {
    path: 'pagesA/project/C2C/progress/buy',
    name: 'progressBuy',
    title: 'page.buyProgress',
    takes: { orderNo: id },
    component: order,
  },
  {
    path: 'pagesA/project/C2C/progress/cancel',
    name: 'progressCancel',
    title: 'page.cancelProgress',
    takes: { orderNo: id },
    component: () => import('./CancelPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/progress/sell',
    name: 'progressSell',
    title: 'page.sellProgress',
    takes: { orderNo: id },
    component: order,
  },
])
