import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/bankQx/index', name: 'bankQxIndex', title: '银行转账' },
  { path: 'pagesA/project/fiatDAW/bankQx/result', name: 'bankQxResult', title: '银行转账结果' },
  { path: 'pagesA/project/fiatDAW/withdrawBankQx', name: 'withdrawBankQx', title: '银行转账' },
]
