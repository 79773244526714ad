import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/network',
    name: 'network',
    title: 'page.selectNetwork',
    component: () => import('./NetworkPage.vue'),
  },
  {
    path: 'pagesA/project/assets/symbol',
    name: 'symbol',
    title: 'page.selectCurrency',
    component: () => import('./CoinPage.vue'),
  },
  {
    path: 'pagesA/project/assets/symbolWithdraw',
    name: 'symbolWithdraw',
    title: 'page.selectCurrency',
    window: { pullDown: '#ff82a3' },
    component: () => import('./HeldCoinPage.vue'),
  },
]
