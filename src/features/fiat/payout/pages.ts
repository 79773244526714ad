import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/fiatDAW/transferOut/index', name: 'transferOut', title: '转出法币' },
  { path: 'pagesA/project/fiatDAW/transferOut/indexStep2', name: 'transferOutIndexStep2', title: '转出法币' },
  { path: 'pagesA/project/fiatDAW/transferOut/indexStep3', name: 'transferOutIndexStep3', title: '转出法币' },
  { path: 'pagesA/project/fiatDAW/transferOut/result', name: 'transferOutResult', title: '法币转出结果' },
]
