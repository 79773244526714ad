/*
 * Registers the routes of the welcome gift, two of which open the same page.
 */
import { definePages } from '@/router/pages'

/**
 * Kept as a function, so the import waits until one of its two routes asks for it.
 */
const gift = () => import('./GiftPage.vue')

export const pages = definePages([
  {
    path: 'pagesA/activity/quick-start/choice',
    name: 'quickStartChoice',
    title: 'activity.gift.notice',
    component: gift,
  },
  {
    path: 'pagesA/activity/quick-start/coupon-success',
    name: 'quickStartCouponSuccess',
    title: 'activity.quickStartCouponSuccess.title',
    component: () => import('./CouponsPage.vue'),
  },
  { path: 'pagesA/activity/quick-start/gift', name: 'quickStartGift', title: 'activity.gift.notice', component: gift },
])
