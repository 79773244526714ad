/*
 * Registers the quick purchase page, reachable under two route names that differ in the case of
 * one letter, and the buy page with the parameters it accepts.
 */
import { definePages } from '@/router/pages'
import { fromApp, id, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/otc/QuickBuy',
    routes: [
      { name: 'QuickBuy', title: 'page.QuickBuy' },
      { name: 'quickBuy', title: 'page.QuickBuy' },
    ],
    component: () => import('./QuickBuyPage.vue'),
  },
  {
    path: 'pagesA/project/buy/index',
    name: 'buy',
    title: 'page.buy',
    takes: {
      type: oneOf('c2c', 'bank', ''),
      c2cType: oneOf('buy', 'sell'),
      orderId: id,
      isAuthBack: fromApp,
      crypto: fromApp,
      fiat: fromApp,
      fiatAmount: fromApp,
      cryptoAmount: fromApp,
      paymentMethodId: fromApp,
    },
    // `readStart` reads its options under the parameter names above, so a name changed here has to
    // change there too.
    component: () => import('./BuyCryptoPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
])
