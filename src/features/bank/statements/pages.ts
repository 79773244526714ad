/*
 * Declares the statement page and the page that edits its postal address. Both take an account
 * number; the statement page also takes the account's currency as `asset`.
 */
import { definePages } from '@/router/pages'
import { code, id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/statement',
    name: 'statement',
    title: 'fiatBankNew.bankStatementTitle',
    takes: { accountNumber: id, asset: code },
    component: () => import('./StatementPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/editAddress',
    name: 'editAddress',
    title: 'fiatBankNew.editAddressTitle',
    takes: { accountNumber: id },
    component: () => import('./AddressPage.vue'),
  },
])
