import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/statement',
    name: 'statement',
    title: 'fiatBankNew.bankStatementTitle',
    component: () => import('./StatementPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/editAddress',
    name: 'editAddress',
    title: 'fiatBankNew.editAddressTitle',
    component: () => import('./AddressPage.vue'),
  },
]
