/*
 * Declares the page of one shop, which takes the shop's id and loads on demand.
 */
import { definePages } from '@/router/pages'
import { id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/C2C/merchantDetails',
    name: 'merchantDetails',
    title: 'page.merchantDetail',
    takes: { shopId: id },
    component: () => import('./ShopPage.vue'),
  },
])
