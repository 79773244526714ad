import { definePages } from '@/router/pages'
import { code, fromApp, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pages/project/currencyExchange/alerts',
    takes: { symbol: code, quoteCoin: code },
    component: () => import('./AlertsPage.vue'),
  },
  {
    path: 'pages/project/currencyExchange/alert-create',
    takes: { symbol: code },
    component: () => import('./CreateAlertPage.vue'),
  },
  {
    path: 'pages/project/currencyExchange/set-target-price',
    takes: { symbol: code, action: oneOf('buy', 'sell'), defaultPrice: fromApp },
    component: () => import('./TargetPricePage.vue'),
  },
])
