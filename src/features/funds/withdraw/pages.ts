import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/checkwithdraw',
    name: 'checkwithdraw',
    title: 'page.withdrawReview',
    component: () => import('./CheckWithdrawPage.vue'),
  },
  {
    path: 'pagesA/project/assets/email',
    name: 'assetsEmail',
    title: 'page.assetEmail',
    component: () => import('./EmailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/emailCode',
    name: 'assetsEmailCode',
    title: 'page.emailVerifyCode',
    component: () => import('./EmailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/reviewWithdraw',
    name: 'reviewWithdraw',
    title: 'page.withdrawDetails',
    component: () => import('./WithdrawalDetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/succeedWithdraw',
    name: 'succeedWithdraw',
    title: 'page.withdrawSuccess',
    component: () => import('./WithdrawalSentPage.vue'),
  },
  {
    path: 'pagesA/project/assets/withdraw',
    name: 'withdraw',
    title: 'page.withdraw',
    component: () => import('./WithdrawPage.vue'),
  },
]
