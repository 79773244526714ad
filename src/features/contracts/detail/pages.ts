import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/trade/detail',
    name: 'detail',
    title: 'page.contractDetail',
    component: () => import('./ContractDetailPage.vue'),
  },
]
