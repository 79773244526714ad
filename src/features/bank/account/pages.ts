import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/accountCancellation/cancellationReview',
    name: 'cancellationReview',
    title: '注销银行账户审核',
  },
  { path: 'pagesA/project/fiatDAW/accountCancellation/index', name: 'accountCancellation', title: '注销银行账户' },
  { path: 'pagesA/project/fiatDAW/fiatAccount', name: 'fiatAccount', title: '账户' },
]
