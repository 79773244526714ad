/*
 * Lists the pages for publishing an offer and for its success. Buying and selling have separate
 * paths and names.
 */
import { definePages } from '@/router/pages'

/**
 * One component serves both kinds of offer, so a change to it affects both.
 */
const publish = () => import('./PublishPage.vue')

export const pages = definePages([
  {
    path: 'pagesA/project/C2C/merchant/publish-success',
    name: 'publishSuccess',
    title: 'page.publishSuccess',
    component: () => import('./PublishedPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/merchant/publish_buy',
    name: 'publish_buy',
    title: 'page.publishBuyOrder',
    component: publish,
  },
  {
    path: 'pagesA/project/C2C/merchant/publish_sell',
    name: 'publish_sell',
    title: 'page.publishSellOrder',
    component: publish,
  },
])
