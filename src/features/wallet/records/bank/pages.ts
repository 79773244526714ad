/*
 * Registers the bank statement and the two detail routes of a movement. Both detail routes take
 * orderId, type and isBank, the same three that useFlow hands back as params, so one can be opened
 * with what the other was given.
 */
import { definePages } from '@/router/pages'
import { flag, id, number } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/assets/order/orderDetailsBank',
    name: 'orderDetailsBank',
    title: '订单详情',
    takes: { orderId: id, type: number, isBank: flag },
    component: () => import('./FlowDetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderDetailsBankPending',
    name: 'orderDetailsBankPending',
    title: '订单详情',
    takes: { orderId: id, type: number, isBank: flag },
    component: () => import('./PendingFlowPage.vue'),
  },
  {
    path: 'pagesA/project/assets/order/orderHistoryBank',
    name: 'orderHistoryBank',
    title: '银行卡账单',
    window: { pullDown: '#ff82a3' },
    component: () => import('./BankStatementPage.vue'),
  },
])
