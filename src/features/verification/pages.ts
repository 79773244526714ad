import { definePages } from '@/router/pages'
import { oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/user/realName',
    name: 'realName',
    title: 'page.profile',
    component: () => import('./primary/RealNamePage.vue'),
  },
  {
    path: 'pagesA/project/user/realNameHigh',
    name: 'realNameHigh',
    title: 'page.authCenter',
    takes: { type: oneOf(1) },
    component: () => import('./centre/RealNameHighPage.vue'),
  },
  {
    path: 'pagesA/project/user/realNameImg',
    name: 'realNameImg',
    title: 'page.primaryRealNameAuth',
    component: () => import('./primary/photos/RealNameImgPage.vue'),
  },
  {
    path: 'pagesA/project/user/realNameInfo',
    name: 'realNameInfo',
    title: 'page.identityInfo',
    component: () => import('./primary/details/RealNameInfoPage.vue'),
  },
])
