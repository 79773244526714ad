import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/receive',
    name: 'receive',
    title: 'fiatBankNew.receiveTitle',
    component: () => import('./RequestPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receiveCode',
    name: 'receiveCode',
    title: 'fiatBank.receive.title',
    component: () => import('./CodePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receivePay',
    name: 'pay',
    title: 'fiatBank.receivePay.title',
    component: () => import('./PayerPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receivePayConfirm',
    name: 'receivePayConfirm',
    title: 'fiatBankNew.notifiedReceiver',
    component: () => import('./NotifiedPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receiveSend',
    name: 'receiveSend',
    title: 'fiatBankNew.sendRequest',
    component: () => import('./SendPage.vue'),
  },
]
