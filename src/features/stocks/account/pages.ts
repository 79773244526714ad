import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/us/convert-detail', name: 'convertDetail', title: '转入申请' },
  { path: 'pagesA/project/us/convert-stock', name: 'convertStock', title: '申请' },
  { path: 'pagesA/project/us/fee', name: 'fee', title: '股票手续费说明' },
  { path: 'pagesA/project/us/stockAccountType', name: 'stockAccountType', title: '选择股票账户类型' },
]
