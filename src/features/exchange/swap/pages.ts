/*
 * Declares the swap's form, success and failure pages, each with a component that is imported on
 * demand.
 */
import { definePages } from '@/router/pages'
import { code, flag, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/swap/fail',
    name: 'swapFail',
    title: 'page.swapFail',
    takes: { failCode: oneOf(5001, 5002, 5003) },
    component: () => import('./SwapFailedPage.vue'),
  },
  {
    path: 'pagesA/project/swap/succ',
    name: 'swapSucc',
    title: 'page.swapSuccess',
    // Takes no parameters: `useSwapOrder` hands the result over as `swapped` before it opens this
    // page.
    component: () => import('./SwapDonePage.vue'),
  },
  {
    path: 'pagesA/project/swap/swap',
    name: 'swap',
    title: 'page.swapConvert',
    takes: { maxsymbol: code, nowsymbol: code, supportSplitOrderStatus: flag },
    component: () => import('./SwapPage.vue'),
  },
])
