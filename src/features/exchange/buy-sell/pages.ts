/*
 * Defines the routes for buying, for selling and for confirming a sale. Buying and selling take
 * the same link parameters, so one link shape opens either, while the confirmation declares none.
 */
import { definePages } from '@/router/pages'
import { code, fromApp, oneOf } from '@/router/parameters'

const trade = {
  symbol: code,
  action: oneOf('buy', 'sell'),
  priceMode: oneOf('realtime', 'custom', 'recurring'),
  targetPrice: fromApp,
  lastKnownPrice: fromApp,
  frequency: fromApp,
}

export const pages = definePages([
  { path: 'pages/project/currencyExchange/buy', takes: trade, component: () => import('./BuyPage.vue') },
  { path: 'pages/project/currencyExchange/sell', takes: trade, component: () => import('./SellPage.vue') },
  { path: 'pages/project/currencyExchange/sell-confirm', component: () => import('./SellConfirmPage.vue') },
])
