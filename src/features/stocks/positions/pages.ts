import { definePages } from '@/router/pages'
import { id, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/us/orderdetail',
    name: 'orderdetail',
    title: '',
    takes: { orderId: id, market: oneOf('US', 'HK') },
    component: () => import('@/trading/stocks/orders/OrderPage.vue'),
  },
])
