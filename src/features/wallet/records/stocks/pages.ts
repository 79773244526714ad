import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/order/orderDetailsUS',
    name: 'orderDetailsUS',
    title: 'page.orderDetail',
    window: { pullDown: '#ff82a3' },
    component: () => import('./DetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistoryUSHK',
    name: 'orderHistoryUSHK',
    title: 'page.fundHistoryStock',
    window: { pullDown: '#ff82a3' },
    component: () => import('./RecordsPage.vue'),
  },
]
