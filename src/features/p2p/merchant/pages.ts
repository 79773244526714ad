import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/C2C/ban/appeal', name: 'C2Cappeal', title: 'page.appeal' },
  { path: 'pagesA/project/C2C/ban/index', name: 'ban', title: 'page.banList' },
  { path: 'pagesA/project/C2C/merchant', name: 'merchant', title: 'page.merchantManage' },
  { path: 'pagesA/project/C2C/merchant/apply', name: 'bindMerchant', title: 'page.applyMerchant' },
  {
    path: 'pagesA/project/C2C/merchant/apply-success',
    name: 'applyMerchantSuccess',
    title: 'page.congratsC2CMerchant',
  },
  { path: 'pagesA/project/C2C/merchant/deposit', name: 'merchantDeposit', title: 'page.returnDeposit' },
  { path: 'pagesA/project/C2C/merchant/form', name: 'merchantForm', title: 'page.merchantForm' },
  { path: 'pagesA/project/C2C/merchant/license', name: 'license', title: 'page.businessLicense' },
  { path: 'pagesA/project/C2C/merchant/nation', name: 'nation', title: 'page.countrySelect' },
  { path: 'pagesA/project/C2C/merchant/publish_sell', name: 'publish_sell', title: 'page.publishSellOrder' },
  { path: 'pagesA/project/C2C/merchant/realname', name: 'realname', title: 'page.profile' },
  { path: 'pagesA/project/C2C/merchant/unbind', name: 'unbind', title: 'page.unbindMerchant' },
  { path: 'pagesA/project/C2C/test' },
  { path: 'pagesA/activity/c2c/merchant', name: 'c2cMerchantPlan', title: 'page.c2cMerchant' },
]
