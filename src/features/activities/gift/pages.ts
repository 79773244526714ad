import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/activity/quick-start/choice', name: 'quickStartChoice', title: 'activity.quickStartChoice.title' },
  {
    path: 'pagesA/activity/quick-start/coupon-success',
    name: 'quickStartCouponSuccess',
    title: 'activity.quickStartCouponSuccess.title',
  },
  { path: 'pagesA/activity/quick-start/gift', name: 'quickStartGift', title: 'activity.quickStartGift.title' },
]
