import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/otc/AccountDetail', name: 'AccountDetail', title: 'page.AccountDetail' },
  { path: 'pagesA/project/otc/AddCount', name: 'AddCount', title: 'page.AddCount' },
  { path: 'pagesA/project/otc/charge', name: 'charge', title: 'page.deposit' },
  { path: 'pagesA/project/otc/CurrencyCharge', name: 'CurrencyCharge', title: 'page.CurrencyCharge' },
  { path: 'pagesA/project/otc/Receive', name: 'Receive', title: 'page.Receive' },
  { path: 'pagesA/project/otc/Record', name: 'Record', title: 'page.depositRecord' },
  { path: 'pagesA/project/otc/sell', name: 'sell', title: 'page.sell' },
  {
    path: 'pagesA/project/otc/TransactionHistory',
    name: 'TransactionHistory',
    title: 'page.TransactionHistory',
    window: { reachBottom: 100 },
  },
  { path: 'pagesA/project/otc/TransferOut', name: 'TransferOut', title: 'page.withdraw' },
  { path: 'pagesA/project/otc/withdrawAddAccount', name: 'withdrawAddAccount', title: 'page.addAccount' },
  { path: 'pagesA/project/otc/withdraw' },
]
