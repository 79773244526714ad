import type { Page } from '@/router/pages'

const market = () => import('./MarketPage.vue')

export const pages: Page[] = [
  {
    path: 'pagesA/project/C2C/coin',
    name: 'C2Ccoin',
    title: 'page.currencyManage',
    component: () => import('./CoinPage.vue'),
  },
  { path: 'pagesA/project/C2C/index', name: 'C2C', title: 'page.c2cHome', component: market },
  { path: 'pagesA/project/C2C/main', name: 'C2C', title: 'page.c2cHome', component: market },
  {
    path: 'pagesA/project/C2C/progress/order',
    name: 'progressOrder',
    title: 'page.orderProgress',
    component: () => import('./OrderProgressPage.vue'),
  },
  { path: 'pagesA/project/C2C/test', component: () => import('./DigitsPage.vue') },
]
