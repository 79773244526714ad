import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/order/orderDetailsBank',
    name: 'orderDetailsBank',
    title: '订单详情',
    component: () => import('./FlowDetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderDetailsBankPending',
    name: 'orderDetailsBankPending',
    title: '订单详情',
    component: () => import('./PendingFlowPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistoryBank',
    name: 'orderHistoryBank',
    title: '银行卡账单',
    window: { pullDown: '#ff82a3' },
    component: () => import('./BankStatementPage.vue'),
  },
]
