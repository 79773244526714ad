import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/merchant/publish-success', name: 'publishSuccess', title: 'page.publishSuccess' },
  { path: 'pagesA/project/C2C/merchant/publish_buy', name: 'publish_buy', title: 'page.publishBuyOrder' },
]
