/*
 * Registers five order routes under one folder, for transfers, positions and contract orders. The
 * closed position and the liquidation take the same parameters: useClosedPosition prefers
 * positionId and otherwise looks for the number in data, or in item when data is missing. The
 * transfer route declares no parameters, because the record it shows is handed over in the app as
 * contractTransfer.
 */
import { definePages } from '@/router/pages'
import { id, oneOf, recordIds } from '@/router/parameters'

const folder = 'pagesA/project/assets/order'

export const pages = definePages([
  {
    path: `${folder}/orderDetailsTransfer`,
    name: 'orderDetailsTransfer',
    title: 'page.transferDetails',
    window: { pullDown: '#ff82a3' },
    component: () => import('./TransferPage.vue'),
  },
  {
    path: `${folder}/orderPositionDetails`,
    name: 'orderPositionDetails',
    title: 'page.orderDetail',
    takes: { positionId: id, data: recordIds, item: recordIds },
    component: () => import('./ClosedPositionPage.vue'),
  },
  {
    path: `${folder}/orderTrade`,
    name: 'orderTrade',
    title: 'page.contractAccount',
    takes: { type: oneOf('transfer') },
    component: () => import('./RecordsPage.vue'),
  },
  {
    path: `${folder}/orderTradeDetails`,
    name: 'orderTradeDetails',
    title: 'page.orderDetail',
    takes: { orderId: id, contractId: id },
    component: () => import('./ContractOrderPage.vue'),
  },
  {
    path: `${folder}/orderTradeForce`,
    name: 'orderTradeForce',
    title: 'page.detail',
    takes: { positionId: id, data: recordIds, item: recordIds },
    window: { pullDown: '#ff82a3' },
    component: () => import('./LiquidationPage.vue'),
  },
])
