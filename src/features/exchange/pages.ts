import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/otc/QuickBuy',
    routes: [
      { name: 'QuickBuy', title: 'page.QuickBuy' },
      { name: 'quickBuy', title: 'page.QuickBuy' },
    ],
  },
  { path: 'pagesA/project/buy/index', name: 'buy', title: 'page.buy', window: { keyboard: 'resize' } },
  { path: 'pagesA/project/swap/fail', name: 'swapFail', title: 'page.swapFail' },
  { path: 'pagesA/project/swap/succ', name: 'swapSucc', title: 'page.swapSuccess' },
  { path: 'pagesA/project/swap/swap', name: 'swap', title: 'page.swapConvert' },
  { path: 'pages/project/currencyExchange/exchange-home' },
  { path: 'pages/project/currencyExchange/buy' },
  { path: 'pages/project/currencyExchange/sell' },
  { path: 'pages/project/currencyExchange/sell-confirm' },
  { path: 'pages/project/currencyExchange/alerts' },
  { path: 'pages/project/currencyExchange/alert-create' },
  { path: 'pages/project/currencyExchange/set-target-price' },
]
