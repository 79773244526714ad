/*
 * Defines two routes, one for buying a card and one for looking up a card, each with its page
 * imported on demand.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/zelvocard/index',
    name: 'zelvoCard',
    title: 'Zelvo Card',
    component: () => import('./purchase/PurchasePage.vue'),
  },
  {
    path: 'pagesA/project/zelvocard/query',
    name: 'zelvoCardQuery',
    title: 'prepaidCard.navTitle',
    component: () => import('./lookup/LookupPage.vue'),
  },
])
