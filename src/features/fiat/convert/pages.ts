import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/autoCoin', name: 'autoCoin', title: '自动换币' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/buy', name: 'fiatBuy', title: '法币买币' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/buyDetails', name: 'buyDetails', title: '法币买币' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/result', name: 'fiatResult', title: '法币买币结果' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/sell', name: 'fiatSell', title: '卖币提现' },
  { path: 'pagesA/project/fiatDAW/fiatBuySell/sellDetails', name: 'sellDetails', title: '卖币提现' },
]
