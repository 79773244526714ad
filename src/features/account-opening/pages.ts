import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/accountOpenAgreement', name: 'accountOpenAgreement', title: '开户协议与订阅条款' },
  { path: 'pagesA/project/fiatDAW/checkCurrency', name: 'checkCurrency', title: '选择货币' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen', name: 'companyAccountOpen', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen2', name: 'companyAccountOpen2', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen3', name: 'companyAccountOpen3', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen4', name: 'companyAccountOpen4', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen5', name: 'companyAccountOpen5', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen6', name: 'companyAccountOpen6', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companySendEmail', name: 'companySendEmail', title: '公司账户开户填写' },
  { path: 'pagesA/project/fiatDAW/companySubmit', name: 'companySubmit', title: '公司账户开户填写' },
  { path: 'pagesA/project/fiatDAW/editAddress', name: 'editAddress', title: '修改地址' },
  { path: 'pagesA/project/fiatDAW/information2', name: 'information2', title: '完善开户信息' },
  { path: 'pagesA/project/fiatDAW/information3', name: 'information3', title: '补充资料' },
  { path: 'pagesA/project/fiatDAW/information4', name: 'information4', title: '补充资料' },
  { path: 'pagesA/project/fiatDAW/informationUS', name: 'informationUS', title: '完善开户信息' },
  {
    path: 'pagesA/project/fiatDAW/openAccountSuccess',
    routes: [
      { name: 'openAccountSuccess', title: '开户审核' },
      { name: 'openAccountSuccess', title: '开户成功' },
    ],
  },
  { path: 'pagesA/project/fiatDAW/payOpenPrice', name: 'payOpenPrice', title: '支付开户费' },
  { path: 'pagesA/project/fiatDAW/payOpenPriceAccount', name: 'payOpenPriceAccount', title: '添加账户' },
  { path: 'pagesA/project/fiatDAW/submissionRecord', name: 'submissionRecord', title: '提交记录' },
  { path: 'pagesA/project/fiatDAW/submitSuccess', name: 'submitSuccess', title: '提交成功' },
]
