import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/us/index', name: 'us', title: 'page.usHKStock', window: { reachBottom: 400 } },
]
