/*
 * Lists the pages of a merchant's life on the market: applying, verification, managing, the
 * deposit, bans with their appeal, and leaving. Each has a path, a name and a title key, and its
 * component is imported on demand.
 */
import { definePages } from '@/router/pages'
import { oneOf } from '@/router/parameters'

/**
 * Four routes share this component: merchantForm, license, nation and realname. Their names and
 * titles differ, so the component has to tell them apart by the route if it shows different
 * content.
 */
const verification = () => import('./ToVerification.vue')

/**
 * The names are what other code navigates by, so renaming one breaks its callers. Where a page
 * takes isMerchant or tab, the values allowed are 0 and 1.
 */
export const pages = definePages([
  {
    path: 'pagesA/project/C2C/ban/appeal',
    name: 'C2Cappeal',
    title: 'page.appeal',
    takes: { isMerchant: oneOf(0, 1) },
    component: () => import('./AppealPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/ban/index',
    name: 'ban',
    title: 'page.banList',
    component: () => import('./BanPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/merchant',
    name: 'merchant',
    title: 'page.merchantManage',
    takes: { tab: oneOf(0, 1) },
    component: () => import('./MerchantPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/merchant/apply',
    name: 'bindMerchant',
    title: 'page.applyMerchant',
    component: () => import('./ApplyPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/merchant/apply-success',
    name: 'applyMerchantSuccess',
    title: 'page.congratsC2CMerchant',
    component: () => import('./AppliedPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/merchant/deposit',
    name: 'merchantDeposit',
    title: 'page.returnDeposit',
    component: () => import('./DepositPage.vue'),
  },
  {
    path: 'pagesA/project/C2C/merchant/form',
    name: 'merchantForm',
    title: 'page.merchantForm',
    component: verification,
  },
  {
    path: 'pagesA/project/C2C/merchant/license',
    name: 'license',
    title: 'page.businessLicense',
    component: verification,
  },
  { path: 'pagesA/project/C2C/merchant/nation', name: 'nation', title: 'page.countrySelect', component: verification },
  { path: 'pagesA/project/C2C/merchant/realname', name: 'realname', title: 'page.profile', component: verification },
  {
    path: 'pagesA/project/C2C/merchant/unbind',
    name: 'unbind',
    title: 'page.unbindMerchant',
    component: () => import('./LeavePage.vue'),
  },
  {
    path: 'pagesA/activity/c2c/merchant',
    name: 'c2cMerchantPlan',
    title: 'page.c2cMerchant',
    component: () => import('./ProgrammePage.vue'),
  },
])
