import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/accountOpenAgreement', name: 'accountOpenAgreement', title: '开户协议与订阅条款' },
  { path: 'pagesA/project/fiatDAW/checkCurrency', name: 'checkCurrency', title: '选择货币' },
]
