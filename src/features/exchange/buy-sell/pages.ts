import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/currencyExchange/buy', component: () => import('./BuyPage.vue') },
  { path: 'pages/project/currencyExchange/sell', component: () => import('./SellPage.vue') },
  { path: 'pages/project/currencyExchange/sell-confirm', component: () => import('./SellConfirmPage.vue') },
]
