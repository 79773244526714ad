import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/otc/sell', name: 'sell', title: 'page.sell', component: () => import('./SellPage.vue') },
]
