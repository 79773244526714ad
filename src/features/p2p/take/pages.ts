import type { Page } from '@/router/pages'

const take = () => import('./TakePage.vue')

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/buy', name: 'C2Cbuy', title: 'page.c2cBuy', component: take },
  { path: 'pagesA/project/C2C/sell', name: 'C2Csell', title: 'page.c2cSell', component: take },
]
