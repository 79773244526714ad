import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/qxBankTransferIn', name: 'qxBankTransferIn', title: '内部银行转入' },
]
