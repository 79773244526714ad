import type { Page } from '@/router/pages'

export const pages: Page[] = [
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
    component: () => import('./BuyCryptoPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
]
