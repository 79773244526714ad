import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/fiatTransferIn', name: 'fiatTransferIn', title: '账户' },
  { path: 'pagesA/project/fiatDAW/fiatTransferInImg', name: 'fiatTransferInImg', title: '法币转入收款信息' },
  { path: 'pagesA/project/fiatDAW/fiatTransferInSuccess', name: 'fiatTransferInSuccess', title: '法币转入成功' },
  { path: 'pagesA/project/fiatDAW/submissionRecord', name: 'submissionRecord', title: '提交记录' },
]
