import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/assets/order/orderDetailsBank', name: 'orderDetailsBank', title: '订单详情' },
  { path: 'pagesA/project/assets/order/orderDetailsBankPending', name: 'orderDetailsBankPending', title: '订单详情' },
  { path: 'pagesA/project/assets/order/orderHistoryBank', name: 'orderHistoryBank', title: '银行卡账单' },
]
