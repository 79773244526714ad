import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/transferOut/addBank', name: 'addBank', title: '添加收款信息' },
  { path: 'pagesA/project/fiatDAW/transferOut/bankDetails', name: 'transferOutBankDetails', title: '银行详情' },
]
