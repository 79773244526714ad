import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/currencyExchange/alerts', component: () => import('./AlertsPage.vue') },
  { path: 'pages/project/currencyExchange/alert-create', component: () => import('./CreateAlertPage.vue') },
  { path: 'pages/project/currencyExchange/set-target-price', component: () => import('./TargetPricePage.vue') },
]
