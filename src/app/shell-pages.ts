import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pages/project/notice/webView',
    name: 'webView',
    title: 'page.noticeDetail',
    window: { bar: 'Zelvora', pullDown: '#D8B662' },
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
    component: () => import('./outcomes/ErrorPage.vue'),
  },
  {
    path: 'pagesA/webview/index',
    name: 'publicWebView',
    title: 'rj.defaultPageTitle',
    window: { bar: '随时随地 合约&股票市场交易｜Zelvora' },
    component: () => import('./web-view/PublicWebViewPage.vue'),
  },
]
