/*
 * Declares the pages that belong to no feature: two web views, the outcome of a verification and
 * the error page. An entry ties a path and a name to the parameters the page takes and to a
 * function that loads its component.
 */
import { platformPage } from '@/kit/web-pages'
import { definePages } from '@/router/pages'
import { fromApp, status } from '@/router/parameters'

/**
 * `webView` names the path of `publicWebView` in `linked`, so a change to that path has to be made
 * in both places.
 */
export const pages = definePages([
  {
    path: 'pages/project/notice/webView',
    name: 'webView',
    title: 'page.noticeDetail',
    takes: {
      url: platformPage,
      title: fromApp,
      type: fromApp,
      orderId: fromApp,
      showRightTop: fromApp,
      lang: fromApp,
      test: fromApp,
      NEW_ACCESS_TOKEN: fromApp,
    },
    // Whatever it shows may learn the login and use the camera.
    linked: 'pagesA/webview/index',
    window: { bar: 'Zelvora', pullDown: '#D8B662' },
    // The component's code is loaded when this function is called, not at the start.
    component: () => import('./web-view/WebViewPage.vue'),
  },
  {
    path: 'pagesA/bridge/auth-success',
    name: 'authSuccessBridge',
    title: 'page.advancedAuthSuccess',
    window: { bar: '高级认证成功' },
    component: () => import('./outcomes/AuthSuccessPage.vue'),
  },
  {
    path: 'pagesA/error/index',
    name: 'error',
    title: 'Error',
    takes: { type: status },
    component: () => import('./outcomes/ErrorPage.vue'),
  },
  {
    path: 'pagesA/webview/index',
    name: 'publicWebView',
    title: 'rj.defaultPageTitle',
    takes: { url: platformPage, title: fromApp },
    window: { bar: '随时随地 合约&股票市场交易｜Zelvora' },
    component: () => import('./web-view/PublicWebViewPage.vue'),
  },
])
