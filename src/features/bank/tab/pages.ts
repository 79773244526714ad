import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pages/project/fiatDAW/index',
    routes: [
      { name: 'quickStartFiatDAW', title: '' },
      { name: 'bank', title: '' },
    ],
  },
  { path: 'pages/project/fiatDAW/indexNot' },
]
