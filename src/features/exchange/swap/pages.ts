import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/swap/fail',
    name: 'swapFail',
    title: 'page.swapFail',
    component: () => import('./SwapFailedPage.vue'),
  },
  {
    path: 'pagesA/project/swap/succ',
    name: 'swapSucc',
    title: 'page.swapSuccess',
    component: () => import('./SwapDonePage.vue'),
  },
  {
    path: 'pagesA/project/swap/swap',
    name: 'swap',
    title: 'page.swapConvert',
    component: () => import('./SwapPage.vue'),
  },
]
