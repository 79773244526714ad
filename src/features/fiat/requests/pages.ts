import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/receive', name: 'receive', title: '收款' },
  { path: 'pagesA/project/fiatDAW/receiveCode', name: 'receiveCode', title: '收款' },
  { path: 'pagesA/project/fiatDAW/receivePay', name: 'pay', title: '付款' },
  { path: 'pagesA/project/fiatDAW/receivePayConfirm', name: 'receivePayConfirm', title: '已通知收款人' },
  { path: 'pagesA/project/fiatDAW/receiveSend', name: 'receiveSend', title: '发送收款请求' },
]
