import type { Page } from '@/router/pages'

const folder = 'pagesA/project/assets/order'

export const pages: Page[] = [
  {
    path: `${folder}/orderDetailsTransfer`,
    name: 'orderDetailsTransfer',
    title: 'page.transferDetails',
    component: () => import('./TransferPage.vue'),
  },
  {
    path: `${folder}/orderPositionDetails`,
    name: 'orderPositionDetails',
    title: 'page.orderDetail',
    component: () => import('./ClosedPositionPage.vue'),
  },
  {
    path: `${folder}/orderTrade`,
    name: 'orderTrade',
    title: 'page.contractAccount',
    component: () => import('./RecordsPage.vue'),
  },
  {
    path: `${folder}/orderTradeDetails`,
    name: 'orderTradeDetails',
    title: 'page.orderDetail',
    component: () => import('./ContractOrderPage.vue'),
  },
  {
    path: `${folder}/orderTradeForce`,
    name: 'orderTradeForce',
    title: 'page.detail',
    component: () => import('./LiquidationPage.vue'),
  },
]
