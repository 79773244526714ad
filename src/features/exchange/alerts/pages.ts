import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/currencyExchange/alerts' },
  { path: 'pages/project/currencyExchange/alert-create' },
  { path: 'pages/project/currencyExchange/set-target-price' },
]
