import { definePages } from '@/router/pages'
import { code, flag, fromApp, id } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/fiatTransferIn',
    name: 'fiatTransferIn',
    title: 'fiatBank.depositTitle',
    takes: { symbol: code, accountId: id, isOpenAccount: flag, sharedAccountId: fromApp },
    component: () => import('./DepositPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/fiatTransferInImg',
    name: 'fiatTransferInImg',
    title: 'fiatBankNew.remittanceVoucher',
    component: () => import('./VoucherPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/fiatTransferInSuccess',
    name: 'fiatTransferInSuccess',
    title: 'fiatBankNew.depositSubmitted',
    component: () => import('./ToldPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/submissionRecord',
    name: 'submissionRecord',
    title: 'fiatBankNew.submissionRecordTitle',
    component: () => import('./VouchersPage.vue'),
  },
])
