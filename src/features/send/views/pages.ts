import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/otc/charge', name: 'charge', title: 'page.deposit' },
  { path: 'pagesA/project/otc/CurrencyCharge', name: 'CurrencyCharge', title: 'page.CurrencyCharge' },
  { path: 'pagesA/project/otc/Receive', name: 'Receive', title: 'page.Receive' },
  { path: 'pagesA/project/otc/Record', name: 'Record', title: 'page.depositRecord' },
  { path: 'pagesA/project/otc/TransactionHistory', name: 'TransactionHistory', title: 'page.TransactionHistory' },
]
