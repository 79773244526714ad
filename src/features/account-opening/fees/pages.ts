import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/addAccount', name: 'addAccount', title: '账户' },
  { path: 'pagesA/project/fiatDAW/payOpenPrice', name: 'payOpenPrice', title: '支付开户费' },
  { path: 'pagesA/project/fiatDAW/payOpenPriceAccount', name: 'payOpenPriceAccount', title: '添加账户' },
]
