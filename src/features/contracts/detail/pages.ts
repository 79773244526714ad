/*
 * Registers the contract detail page by path, name and title key.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/trade/detail',
    name: 'detail',
    title: 'page.contractDetail',
    component: () => import('./ContractDetailPage.vue'),
  },
])
