import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pages/project/login/forget',
    name: 'forget',
    title: 'page.forget',
    component: () => import('./recover/ForgetPage.vue'),
  },
  {
    path: 'pages/project/login/forgetNext',
    name: 'forgetNext',
    title: '',
    component: () => import('./recover/ForgetNextPage.vue'),
  },
  {
    path: 'pages/project/login/location',
    name: 'location',
    title: 'page.location',
    component: () => import('./legacy/LocationPage.vue'),
  },
  {
    path: 'pages/project/login/login',
    name: 'login',
    title: 'page.login',
    component: () => import('./login/LoginPage.vue'),
  },
  {
    path: 'pages/project/login/register',
    name: 'register',
    title: 'page.register',
    component: () => import('./register/RegisterPage.vue'),
  },
  {
    path: 'pages/project/login/setPwd',
    name: 'setPwd',
    title: 'page.passwordSettings',
    component: () => import('./legacy/SetPwdPage.vue'),
  },
  { path: 'pages/project/login/loginMain', component: () => import('./legacy/LoginMainPage.vue') },
  { path: 'pages/project/login/loginPwd', component: () => import('./legacy/LoginPwdPage.vue') },
]
