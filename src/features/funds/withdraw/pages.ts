/*
 * Registers the withdrawal pages, from the form through review and sending to the details of one
 * withdrawal. Each component sits behind a dynamic import, so its code is loaded only when asked
 * for. Where a page has parameters, `takes` pairs each name with its reader.
 */
import { definePages } from '@/router/pages'
import { code, fromApp, id } from '@/router/parameters'
import { aboutCoin } from '../coins/parameters'

export const pages = definePages([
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
    component: () => import('./older/EmailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/emailCode',
    name: 'assetsEmailCode',
    title: 'page.emailVerifyCode',
    // Both email routes show the same component, so a change to it reaches both.
    component: () => import('./older/EmailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/reviewWithdraw',
    name: 'reviewWithdraw',
    title: 'page.withdrawDetails',
    takes: { orderId: id },
    component: () => import('./WithdrawalDetailPage.vue'),
  },
  {
    path: 'pagesA/project/assets/succeedWithdraw',
    name: 'succeedWithdraw',
    title: 'page.withdrawSuccess',
    takes: { transactionId: fromApp },
    component: () => import('./WithdrawalSentPage.vue'),
  },
  {
    path: 'pagesA/project/assets/withdraw',
    name: 'withdraw',
    title: 'page.withdraw',
    takes: { symbol: code, network: fromApp, ...aboutCoin },
    // The spread comes last: a key in aboutCoin named symbol or network would replace the reader
    // before it.
    component: () => import('./WithdrawPage.vue'),
  },
])
