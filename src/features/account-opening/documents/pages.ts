import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/information2', name: 'information2', title: '完善开户信息' },
  { path: 'pagesA/project/fiatDAW/information3', name: 'information3', title: '补充资料' },
  { path: 'pagesA/project/fiatDAW/information4', name: 'information4', title: '补充资料' },
  {
    path: 'pagesA/project/fiatDAW/openAccountSuccess',
    routes: [
      { name: 'openAccountSuccess', title: '开户审核' },
      { name: 'openAccountSuccess', title: '开户成功' },
    ],
  },
  { path: 'pagesA/project/fiatDAW/submitSuccess', name: 'submitSuccess', title: '提交成功' },
]
