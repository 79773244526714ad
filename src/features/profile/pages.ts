import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/personal/index', name: 'personal', title: 'page.center', missing: true },
  { path: 'pagesA/project/user/cancel', name: 'cancel', title: '注销账户' },
  { path: 'pagesA/project/user/colorSet', name: 'colorSet', title: 'page.themeSettings' },
  { path: 'pagesA/project/user/index', name: 'user', title: 'page.userCenter' },
  { path: 'pagesA/project/user/setB', name: 'setB', title: 'page.setCurrencyPreference' },
  { path: 'pagesA/project/user/setLanguage', name: 'setLanguage', title: 'page.languageSettings' },
  { path: 'pagesA/project/user/setNamePic', name: 'setNamePic', title: 'page.avatarNicknameSettings' },
  { path: 'pagesA/project/user/setTheme', name: 'setTheme', title: 'page.themeSettings' },
  { path: 'pagesA/project/user/setting', name: 'setting', title: 'page.userSettings' },
  { path: 'pagesA/project/user/userInfo', name: 'userInfo', title: 'page.userInfo' },
  { path: 'pagesA/project/personal/comming', name: 'comming', title: 'page.comingSoon' },
  { path: 'pagesA/project/personal/generalAgreement', name: 'generalAgreement', title: 'page.agreement' },
  { path: 'pagesA/project/personal/more', name: 'more', title: 'page.moreSettings' },
  { path: 'pagesA/project/personal/profile', name: 'profile', title: 'page.profile' },
  { path: 'pagesA/project/personal/ServiceSearch', name: 'ServiceSearch', title: 'page.serviceSearch' },
  {
    path: 'pagesA/project/personal/settingPwd',
    name: 'SettingPwd',
    title: 'page.settingPwd',
    component: () => import('./set-password/SettingPwdPage.vue'),
  },
  { path: 'pagesA/project/personal/index' },
  { path: 'pagesA/project/personal/Redirect', window: { swipeBack: false } },
  { path: 'kit/avatar-cropper', window: { bar: '裁剪头像' } },
]
