import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/assets/order/orderDetails', name: 'orderDetails', title: 'page.detail' },
  { path: 'pagesA/project/assets/order/orderDetailsBank', name: 'orderDetailsBank', title: '订单详情' },
  { path: 'pagesA/project/assets/order/orderDetailsBankPending', name: 'orderDetailsBankPending', title: '订单详情' },
  { path: 'pagesA/project/assets/order/orderDetailsDef', name: 'orderDetailsDef', title: 'page.orderDetail' },
  {
    path: 'pagesA/project/assets/order/orderDetailsTransfer',
    name: 'orderDetailsTransfer',
    title: 'page.transferDetails',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/order/orderDetailsUS',
    name: 'orderDetailsUS',
    title: 'page.orderDetail',
    window: { pullDown: '#ff82a3' },
  },
  { path: 'pagesA/project/assets/order/orderHistory', name: 'orderHistory', title: 'page.capitalAccount' },
  { path: 'pagesA/project/assets/order/orderHistoryBank', name: 'orderHistoryBank', title: '银行卡账单' },
  {
    path: 'pagesA/project/assets/order/orderHistoryFiat',
    name: 'orderHistoryFiat',
    title: 'page.fundHistoryFiat',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/order/orderHistoryUSHK',
    name: 'orderHistoryUSHK',
    title: 'page.fundHistoryStock',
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
  { path: 'pagesA/project/assets/order/storyServiceCharge', name: 'storyServiceCharge', title: 'page.feeDetails' },
  { path: 'pagesA/project/wallet/capitalAccount', name: 'capitalAccount', title: 'page.capitalAccount' },
  { path: 'pagesA/project/wallet/index', name: 'walletIndex', title: 'page.walletHome' },
  { path: 'pagesA/project/wallet/search', name: 'search', title: 'page.search' },
  { path: 'pagesA/project/wallet/tractAccount', name: 'tractAccount', title: 'page.contractAccount' },
  { path: 'pagesA/project/wallet/usAccount', name: 'usAccount', title: 'page.usAccount' },
]
