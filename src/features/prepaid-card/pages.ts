import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/zelvocard/index', name: 'zelvoCard', title: 'Zelvo Card' },
  { path: 'pagesA/project/zelvocard/query', name: 'zelvoCardQuery', title: 'Zelvo Card' },
]
