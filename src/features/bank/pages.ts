import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pages/project/fiatDAW/index',
    routes: [
      { name: 'quickStartFiatDAW', title: '' },
      { name: 'bank', title: '' },
    ],
  },
  {
    path: 'pagesA/project/fiatDAW/accountCancellation/cancellationReview',
    name: 'cancellationReview',
    title: '注销银行账户审核',
  },
  { path: 'pagesA/project/fiatDAW/accountCancellation/index', name: 'accountCancellation', title: '注销银行账户' },
  { path: 'pagesA/project/fiatDAW/addAccount', name: 'addAccount', title: '账户' },
  { path: 'pagesA/project/fiatDAW/bankQx/index', name: 'bankQxIndex', title: '银行转账' },
  { path: 'pagesA/project/fiatDAW/bankQx/result', name: 'bankQxResult', title: '银行转账结果' },
  { path: 'pagesA/project/fiatDAW/fiatAccount', name: 'fiatAccount', title: '账户' },
  { path: 'pagesA/project/fiatDAW/invite', name: 'bankInvite', title: '邀请好友开通银行账户' },
  { path: 'pagesA/project/fiatDAW/qxBankTransferIn', name: 'qxBankTransferIn', title: '内部银行转入' },
  { path: 'pagesA/project/fiatDAW/statement', name: 'statement', title: '银行账单' },
  { path: 'pagesA/project/fiatDAW/withdrawBankQx', name: 'withdrawBankQx', title: '银行转账' },
  { path: 'pages/project/fiatDAW/indexNot' },
]
