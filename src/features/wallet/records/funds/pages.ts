import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/order/orderDetails',
    name: 'orderDetails',
    title: 'page.detail',
    component: () => import('./DetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderDetailsDef',
    name: 'orderDetailsDef',
    title: 'page.orderDetail',
    component: () => import('./fiat/ExchangePage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistory',
    name: 'orderHistory',
    title: 'ct.fundStatement',
    window: { pullDown: '#ff82a3' },
    component: () => import('./StatementPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistoryFiat',
    name: 'orderHistoryFiat',
    title: 'page.fundHistoryFiat',
    window: { pullDown: '#ff82a3' },
    component: () => import('./fiat/FiatRecordsPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/storyServiceCharge',
    name: 'storyServiceCharge',
    title: 'page.feeDetails',
    component: () => import('../stocks/FeesPage.vue'),
  },
]
