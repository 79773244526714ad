/*
 * Hands the router the table of profile routes, each tying a path to the way its page is titled,
 * fed and loaded. Components sit behind dynamic imports, so the code of a page is fetched when its
 * loader is called and not together with this table. Where a page accepts parameters, `takes`
 * names them and limits where their values may come from.
 */
import { globalData } from '@/config'
import { definePages } from '@/router/pages'
import { fromApp, oneOf } from '@/router/parameters'

/**
 * The entry marked `missing` and the avatar cropper at the end have no component, so code that
 * walks this table can't count on one.
 */
export const pages = definePages([
  { path: 'pages/project/personal/index', name: 'personal', title: 'page.center', missing: true },
  {
    path: 'pagesA/project/user/cancel',
    name: 'cancel',
    title: '注销账户',
    component: () => import('./account/CancelPage.vue'),
  },
  {
    path: 'pagesA/project/user/colorSet',
    name: 'colorSet',
    title: 'page.themeSettings',
    component: () => import('./choices/ColorSetPage.vue'),
  },
  {
    path: 'pagesA/project/user/index',
    name: 'user',
    title: 'page.userCenter',
    component: () => import('./centre/UserCentrePage.vue'),
  },
  {
    path: 'pagesA/project/user/setB',
    name: 'setB',
    title: 'page.setCurrencyPreference',
    component: () => import('./choices/SetBPage.vue'),
  },
  {
    path: 'pagesA/project/user/setLanguage',
    name: 'setLanguage',
    title: 'page.languageSettings',
    component: () => import('./choices/SetLanguagePage.vue'),
  },
  {
    path: 'pagesA/project/user/setNamePic',
    name: 'setNamePic',
    title: 'page.avatarNicknameSettings',
    component: () => import('./account/SetNamePicPage.vue'),
  },
  {
    path: 'pagesA/project/user/setTheme',
    name: 'setTheme',
    title: 'page.themeSettings',
    // Shares its title key with `colorSet` but loads another component, so the title can't tell
    // the two routes apart.
    component: () => import('./choices/SetThemePage.vue'),
  },
  {
    path: 'pagesA/project/user/setting',
    name: 'setting',
    title: 'page.userSettings',
    component: () => import('./choices/SettingPage.vue'),
  },
  {
    path: 'pagesA/project/user/userInfo',
    name: 'userInfo',
    title: 'page.userInfo',
    component: () => import('./settings/UserInfoPage.vue'),
  },
  {
    path: 'pagesA/project/personal/comming',
    name: 'comming',
    title: 'page.comingSoon',
    takes: { title: fromApp },
    component: () => import('./services/CommingPage.vue'),
  },
  {
    path: 'pagesA/project/personal/generalAgreement',
    name: 'generalAgreement',
    title: 'page.agreement',
    takes: { title: fromApp, link: oneOf(globalData.protocolUrl, globalData.privacyUrl) },
    // `link` is limited to the two addresses from the configuration; a further document needs its
    // address in that list as well.
    component: () => import('./older/AgreementPage.vue'),
  },
  {
    path: 'pagesA/project/personal/more',
    name: 'more',
    title: 'page.moreSettings',
    component: () => import('./services/MorePage.vue'),
  },
  {
    path: 'pagesA/project/personal/profile',
    name: 'profile',
    title: 'page.profile',
    component: () => import('./older/ProfilePage.vue'),
  },
  {
    path: 'pagesA/project/personal/ServiceSearch',
    name: 'ServiceSearch',
    title: 'page.serviceSearch',
    component: () => import('./services/ServiceSearchPage.vue'),
  },
  {
    path: 'pagesA/project/personal/settingPwd',
    name: 'SettingPwd',
    title: 'page.settingPwd',
    takes: { type: oneOf('login', 'Pay'), email: fromApp },
    // The form compares `type` with 'login' exactly: 'Pay' and a missing type both lead to the
    // payment PIN. `email` is just the starting value, since a signed-in user's own address
    // replaces it once the record has one.
    component: () => import('./set-password/SettingPwdPage.vue'),
  },
  { path: 'pagesA/project/personal/index', component: () => import('./older/PersonalIndexPage.vue') },
  {
    path: 'pagesA/project/personal/Redirect',
    window: { swipeBack: false },
    component: () => import('./older/RedirectPage.vue'),
  },
  { path: 'kit/avatar-cropper', window: { bar: '裁剪头像' } },
])
