import { definePages } from '@/router/pages'
import { fromApp, invitation } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pages/project/login/forget',
    name: 'forget',
    title: 'page.forget',
    takes: { email: fromApp },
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
    component: () => import('./older/LocationPage.vue'),
  },
  {
    path: 'pages/project/login/login',
    name: 'login',
    title: 'page.login',
    takes: { email: fromApp, returnUrl: fromApp, targetPage: fromApp, phone: fromApp, code: fromApp, url: fromApp },
    component: () => import('./login/LoginPage.vue'),
  },
  {
    path: 'pages/project/login/register',
    name: 'register',
    title: 'page.register',
    takes: {
      code: invitation,
      ch: fromApp,
      returnUrl: fromApp,
      targetPage: fromApp,
      phone: fromApp,
      region: fromApp,
      url: fromApp,
    },
    component: () => import('./register/RegisterPage.vue'),
  },
  {
    path: 'pages/project/login/setPwd',
    name: 'setPwd',
    linked: 'pagesA/project/user/security/index',
    title: 'page.passwordSettings',
    component: () => import('./older/SetPwdPage.vue'),
  },
  { path: 'pages/project/login/loginMain', component: () => import('./older/LoginMainPage.vue') },
  {
    path: 'pages/project/login/loginPwd',
    takes: { phone: fromApp, code: fromApp, region: fromApp, url: fromApp },
    component: () => import('./older/LoginPwdPage.vue'),
  },
])
