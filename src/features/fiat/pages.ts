import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/autoCoin', name: 'autoCoin', title: '自动换币' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/buy', name: 'fiatBuy', title: '法币买币' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/buyDetails', name: 'buyDetails', title: '法币买币' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/result', name: 'fiatResult', title: '法币买币结果' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/sell', name: 'fiatSell', title: '卖币提现' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/sellDetails', name: 'sellDetails', title: '卖币提现' },
  { path: 'pagesA/project/fiatDAW/fiatTransferIn', name: 'fiatTransferIn', title: '账户' },
  { path: 'pagesA/project/fiatDAW/fiatTransferInImg', name: 'fiatTransferInImg', title: '法币转入收款信息' },
  { path: 'pagesA/project/fiatDAW/fiatTransferInSuccess', name: 'fiatTransferInSuccess', title: '法币转入成功' },
  { path: 'pagesA/project/fiatDAW/receive', name: 'receive', title: '收款' },
  { path: 'pagesA/project/fiatDAW/receiveCode', name: 'receiveCode', title: '收款' },
  { path: 'pagesA/project/fiatDAW/receivePay', name: 'pay', title: '付款' },
  { path: 'pagesA/project/fiatDAW/receivePayConfirm', name: 'receivePayConfirm', title: '已通知收款人' },
  { path: 'pagesA/project/fiatDAW/receiveSend', name: 'receiveSend', title: '发送收款请求' },
  { path: 'pagesA/project/fiatDAW/transferOut/addBank', name: 'addBank', title: '添加收款信息' },
  { path: 'pagesA/project/fiatDAW/transferOut/bankDetails', name: 'transferOutBankDetails', title: '银行详情' },
  { path: 'pagesA/project/fiatDAW/transferOut/index', name: 'transferOut', title: '转出法币' },
  { path: 'pagesA/project/fiatDAW/transferOut/indexStep2', name: 'transferOutIndexStep2', title: '转出法币' },
  { path: 'pagesA/project/fiatDAW/transferOut/indexStep3', name: 'transferOutIndexStep3', title: '转出法币' },
  { path: 'pagesA/project/fiatDAW/transferOut/result', name: 'transferOutResult', title: '法币转出结果' },
]
