import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/email-verify', name: 'c2cEmailVerify', title: 'page.emailVerify' },
  { path: 'pagesA/project/C2C/pay/add', name: 'addpay', title: 'page.addPaymentMethod' },
  { path: 'pagesA/project/C2C/pay/detail', name: 'payDetail', title: 'page.paymentMethodDetail' },
  { path: 'pagesA/project/C2C/pay/index', name: 'payway', title: 'page.paymentMethod' },
]
