import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/companyAccountOpen', name: 'companyAccountOpen', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen2', name: 'companyAccountOpen2', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen3', name: 'companyAccountOpen3', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen4', name: 'companyAccountOpen4', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen5', name: 'companyAccountOpen5', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companyAccountOpen6', name: 'companyAccountOpen6', title: '公司账户开户' },
  { path: 'pagesA/project/fiatDAW/companySendEmail', name: 'companySendEmail', title: '公司账户开户填写' },
  { path: 'pagesA/project/fiatDAW/companySubmit', name: 'companySubmit', title: '公司账户开户填写' },
]
