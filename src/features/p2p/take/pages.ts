import { definePages } from '@/router/pages'

const take = () => import('./TakePage.vue')

export const pages = definePages([
  { path: 'pagesA/project/C2C/buy', name: 'C2Cbuy', title: 'page.c2cBuy', component: take },
  { path: 'pagesA/project/C2C/sell', name: 'C2Csell', title: 'page.c2cSell', component: take },
])
