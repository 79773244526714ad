/*
 * Registers five pages of funds records with the router, each with its path, name and title key,
 * and some with parameters and a pull-down colour. Each component sits behind a function, so its
 * import starts only when that function is called.
 */
import { definePages } from '@/router/pages'
import { code, fromApp, id, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/order/orderDetails',
    name: 'orderDetails',
    title: 'page.detail',
    takes: { orderId: id, isStock: oneOf(1, 2), coinSymbol: code, transactionId: id, showType: fromApp },
    component: () => import('./DetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderDetailsDef',
    name: 'orderDetailsDef',
    title: 'page.orderDetail',
    // No parameters are declared here: an exchange travels through the `fiatRecord` hand-over,
    // which `useExchange` reads.
    component: () => import('./fiat/ExchangePage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistory',
    name: 'orderHistory',
    title: 'ct.fundStatement',
    takes: { type: code, coinSymbol: code },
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
    takes: { orderId: id, market: oneOf('US', 'HK') },
    // The component lies with the stock records, though its route is listed among the funds.
    component: () => import('../stocks/FeesPage.vue'),
  },
])
