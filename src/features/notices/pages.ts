import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pages/project/notice/center', name: 'NotificationCenter', title: 'page.Notification' },
  { path: 'pages/project/notice/text', name: 'officialDetail', title: '公告详情' },
  { path: 'pagesA/project/notice/index', name: 'notice', title: 'page.notice' },
  { path: 'pagesA/project/Notification/index', name: 'Notification', title: 'page.Notification' },
  { path: 'pages/project/notice/index', window: { pullDown: '#D8B662' } },
]
