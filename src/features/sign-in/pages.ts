import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/login/forget', name: 'forget', title: 'page.forget' },
  { path: 'pages/project/login/forgetNext', name: 'forgetNext', title: '' },
  { path: 'pages/project/login/location', name: 'location', title: 'page.location' },
  { path: 'pages/project/login/login', name: 'login', title: 'page.login' },
  { path: 'pages/project/login/register', name: 'register', title: 'page.register' },
  { path: 'pages/project/login/setPwd', name: 'setPwd', title: 'page.passwordSettings' },
  { path: 'pages/project/login/loginMain' },
  { path: 'pages/project/login/loginPwd' },
]
