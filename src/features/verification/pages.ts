import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/user/realName', name: 'realName', title: 'page.profile' },
  { path: 'pagesA/project/user/realNameHigh', name: 'realNameHigh', title: 'page.authCenter' },
  { path: 'pagesA/project/user/realNameImg', name: 'realNameImg', title: 'page.primaryRealNameAuth' },
  { path: 'pagesA/project/user/realNameInfo', name: 'realNameInfo', title: 'page.identityInfo' },
]
