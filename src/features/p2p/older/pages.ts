import { definePages } from '@/router/pages'
import { code, id, recordIds } from '@/router/parameters'

const market = () => import('./MarketPage.vue')

export const pages = definePages([
  {
    path: 'pagesA/project/C2C/coin',
    name: 'C2Ccoin',
    title: 'page.currencyManage',
    component: () => import('./CoinPage.vue'),
  },
  { path: 'pagesA/project/C2C/index', name: 'C2C', title: 'page.c2cHome', takes: { coin: code }, component: market },
  { path: 'pagesA/project/C2C/main', name: 'C2C', title: 'page.c2cHome', takes: { coin: code }, component: market },
  {
    path: 'pagesA/project/C2C/progress/order',
    name: 'progressOrder',
    title: 'page.orderProgress',
    takes: { orderNo: id, item: recordIds },
    component: () => import('./OrderProgressPage.vue'),
  },
  { path: 'pagesA/project/C2C/test', component: () => import('./DigitsPage.vue') },
])
