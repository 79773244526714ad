import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/assets/checkwithdraw', name: 'checkwithdraw', title: 'page.withdrawReview' },
  { path: 'pagesA/project/assets/email', name: 'assetsEmail', title: 'page.assetEmail' },
  { path: 'pagesA/project/assets/emailCode', name: 'assetsEmailCode', title: 'page.emailVerifyCode' },
  { path: 'pagesA/project/assets/reviewWithdraw', name: 'reviewWithdraw', title: 'page.withdrawDetails' },
  { path: 'pagesA/project/assets/succeedWithdraw', name: 'succeedWithdraw', title: 'page.withdrawSuccess' },
  { path: 'pagesA/project/assets/withdraw', name: 'withdraw', title: 'page.withdraw' },
]
