import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/order/orderDetailsTransfer',
    name: 'orderDetailsTransfer',
    title: 'page.transferDetails',
    window: { pullDown: '#ff82a3' },
  },
  { path: 'pagesA/project/assets/order/orderPositionDetails', name: 'orderPositionDetails', title: 'page.orderDetail' },
  { path: 'pagesA/project/assets/order/orderTrade', name: 'orderTrade', title: 'page.contractAccount' },
  { path: 'pagesA/project/assets/order/orderTradeDetails', name: 'orderTradeDetails', title: 'page.orderDetail' },
  {
    path: 'pagesA/project/assets/order/orderTradeForce',
    name: 'orderTradeForce',
    title: 'page.detail',
    window: { pullDown: '#ff82a3' },
  },
]
