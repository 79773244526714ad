/*
 * Declares the routes for notices and messages, with the parameters that some of them take. Each
 * component is imported inside a function, so its code is fetched only when that function is
 * called.
 */
import { definePages } from '@/router/pages'
import { fromApp, oneOf, publishedNo } from '@/router/parameters'

/**
 * Shared by the named centre and by the nameless older path at the end, so both show the same
 * page.
 */
const centre = () => import('./CentrePage.vue')

export const pages = definePages([
  {
    path: 'pages/project/notice/center',
    name: 'NotificationCenter',
    title: 'page.Notification',
    takes: { activeTabIndex: oneOf(0, 1) },
    component: centre,
  },
  {
    path: 'pages/project/notice/text',
    name: 'officialDetail',
    title: 'notice.one',
    takes: { id: publishedNo, title: fromApp },
    component: () => import('./NoticePage.vue'),
  },
  {
    path: 'pagesA/project/notice/index',
    name: 'notice',
    title: 'page.notice',
    component: () => import('./BannersPage.vue'),
  },
  {
    path: 'pagesA/project/Notification/index',
    name: 'Notification',
    title: 'page.Notification',
    component: () => import('./NotificationPage.vue'),
  },
  // An older address of the same.
  { path: 'pages/project/notice/index', window: { pullDown: '#D8B662' }, component: centre },
])
