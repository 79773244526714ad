import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/activity/quick-start/abroad', name: 'quickStartAbroad', title: 'activity.quickStartAbroad.title' },
  { path: 'pagesA/activity/quick-start/account', name: 'quickStartAccount', title: 'activity.quickStartAccount.title' },
  { path: 'pagesA/activity/quick-start/bank', name: 'quickStartBank', title: 'activity.quickStartBank.title' },
  { path: 'pagesA/activity/quick-start/coin-stock-fiat/coin-stock-fiat', name: 'quickStartCoinStockFiat', title: '' },
  { path: 'pagesA/activity/quick-start/crypto', name: 'quickStartCrypto', title: 'activity.quickStartCrypto.title' },
  { path: 'pagesA/activity/quick-start/rmb-deposit/rmb-deposit', name: 'quickStartRmbDeposit', title: '' },
  { path: 'pagesA/activity/quick-start/safe', name: 'quickStartSafe', title: 'activity.quickStartSafe.title' },
  { path: 'pagesA/activity/quick-start/usd-deposit/usd-deposit', name: 'quickStartUsdDeposit', title: '' },
  { path: 'pagesA/activity/quick-start/tax-account/tax-account' },
  { path: 'pagesA/activity/quick-start/stockFee' },
  { path: 'pagesA/activity/quick-start/crypto-contract/crypto-contract' },
  { path: 'pagesA/activity/quick-start/crypto-contract1' },
]
