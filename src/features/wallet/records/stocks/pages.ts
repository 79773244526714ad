/*
 * Registers the detail page and the list page of stock records, with the parameters that each
 * takes. Where `oneOf` is used, the accepted values are written out here. The components are
 * imported only when their functions are called.
 */
import { definePages } from '@/router/pages'
import { code, fromApp, id, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/order/orderDetailsUS',
    name: 'orderDetailsUS',
    title: 'page.orderDetail',
    takes: {
      order_type: oneOf('entrust', 'position', 'history'),
      orderId: id,
      holding: fromApp,
      market: oneOf('US', 'HK'),
    },
    window: { pullDown: '#ff82a3' },
    component: () => import('./DetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistoryUSHK',
    name: 'orderHistoryUSHK',
    title: 'page.fundHistoryStock',
    takes: { type: code, list: oneOf('past') },
    window: { pullDown: '#ff82a3' },
    component: () => import('./RecordsPage.vue'),
  },
])
