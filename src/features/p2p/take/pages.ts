import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/buy', name: 'C2Cbuy', title: 'page.c2cBuy' },
  { path: 'pagesA/project/C2C/sell', name: 'C2Csell', title: 'page.c2cSell' },
]
