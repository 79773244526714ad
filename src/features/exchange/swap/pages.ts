import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/swap/fail', name: 'swapFail', title: 'page.swapFail' },
  { path: 'pagesA/project/swap/succ', name: 'swapSucc', title: 'page.swapSuccess' },
  { path: 'pagesA/project/swap/swap', name: 'swap', title: 'page.swapConvert' },
]
