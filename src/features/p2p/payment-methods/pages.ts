import { definePages } from '@/router/pages'
import { code, fromApp, number } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/C2C/email-verify',
    name: 'c2cEmailVerify',
    title: 'page.emailVerify',
    component: () => import('./CodePage.vue'),
  },
  {
    path: 'pagesA/project/C2C/pay/add',
    name: 'addpay',
    title: 'page.addPaymentMethod',
    component: () => import('./ChooseMethodPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/pay/detail',
    name: 'payDetail',
    title: 'page.paymentMethodDetail',
    takes: { type: number },
    component: () => import('./MethodPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/pay/index',
    name: 'payway',
    title: 'page.paymentMethod',
    component: () => import('./MethodsPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/progress/add',
    name: 'progressAdd',
    title: 'page.addPaymentAccount',
    takes: { type: number, currency: code, from: fromApp },
    component: () => import('./AddMethodPage.vue'),
  },
])
