import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/currencyExchange/buy' },
  { path: 'pages/project/currencyExchange/sell' },
  { path: 'pages/project/currencyExchange/sell-confirm' },
]
