/*
 * Declares the pages of the home area for the router: path, title, accepted parameters and window
 * behaviour. The main page is imported with this module, while the other components shown here are
 * loaded by dynamic import when they are asked for. Paths and names are used from elsewhere, so
 * changing one means finding its users.
 */
import type { Component } from 'vue'
import { definePages } from '@/router/pages'
import { code, flag, number, oneOf } from '@/router/parameters'
import ContainerPage from './container/ContainerPage.vue'
import { mainTabs } from './container/tabs'

/**
 * Shared by two parameters of the main page, so `tab` and `switchTabbarTab` accept the same
 * values, taken from the list of main tabs.
 */
const tab = oneOf(...mainTabs)

export const pages = definePages([
  {
    path: 'pages/project/index/index',
    name: 'index',
    title: 'tabbar.home',
    takes: {
      tab,
      switchTabbarTab: tab,
      symbol: code,
      market: oneOf('US', 'HK'),
      currentTab: number,
      type: number,
      isOpenBottomPopup: flag,
    },
    window: { scroll: false },
    // The app opens with it, so it comes with the app.
    component: async (): Promise<{ default: Component }> => ({ default: ContainerPage }),
  },
  {
    path: 'pages/project/index/CurrentCryptocurrencyDetails',
    name: 'CurrentCryptocurrencyDetails',
    title: 'page.detail',
    takes: { symbol: code },
    // A dynamic import gives the page a chunk of its own, so its code adds nothing to the first
    // load.
    component: () => import('./older/CoinPage.vue'),
  },
  { path: 'pages/project/index/Home', name: 'Home', title: 'tabbar.home', missing: true },
  {
    path: 'pages/project/startup/index',
    name: 'startup',
    title: 'Zelvora',
    window: { scroll: false, bounce: false, swipeBack: false },
    component: () => import('./outer/splash/SplashPage.vue'),
  },
  {
    path: 'pagesA/project/otc/buy',
    name: 'buy',
    title: 'page.buyCoin',
    component: () => import('./outer/IntroPage.vue'),
  },
  {
    path: 'pagesA/project/download/index',
    name: 'download',
    title: 'Download',
    component: () => import('./outer/download/DownloadPage.vue'),
  },
  {
    path: 'pagesA/project/download/mzhan',
    name: 'mzhan',
    title: 'page.appDownload',
    // The download list opens this page by the name `mzhan` and also writes its path into the
    // address for the code picture, so both have to change together with it.
    component: () => import('./outer/download/MobileSitePage.vue'),
  },
  { path: 'pagesA/project/index/PointMaster', name: 'PointMaster', title: 'page.pointMaster', missing: true },
  {
    path: 'pages/project/index/coverIndex',
    window: { scroll: false, bounce: false, swipeBack: false },
    // This entry has no `name`, so it has to be addressed by its path.
    component: () => import('./outer/CoverPage.vue'),
  },
  { path: 'pages/project/index/download', component: () => import('./outer/download/ProfilePage.vue') },
  {
    path: 'pages/project/putaway/index',
    window: { pullDown: '#D8B662' },
    component: () => import('./outer/PutawayPage.vue'),
  },
])
