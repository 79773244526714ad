/*
 * Declares the page for incoming internal transfers, without parameters.
 */
import { definePages } from '@/router/pages'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/qxBankTransferIn',
    name: 'qxBankTransferIn',
    title: 'fiatBankNew.internalBankTransferIn',
    component: () => import('./ReceivePage.vue'),
  },
])
