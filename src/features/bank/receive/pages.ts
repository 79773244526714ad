import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/qxBankTransferIn',
    name: 'qxBankTransferIn',
    title: 'fiatBankNew.internalBankTransferIn',
    component: () => import('./ReceivePage.vue'),
  },
]
