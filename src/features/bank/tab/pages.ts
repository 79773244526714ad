/*
 * Declares the bank tab under two paths, the first with two route names, and as an embedded tab
 * screen. All of them load the same component.
 */
import { definePages } from '@/router/pages'
import type { TabScreen } from '@/router/tabs'

export const pages = definePages([
  {
    path: 'pages/project/fiatDAW/index',
    component: () => import('./BankTab.vue'),
    routes: [
      { name: 'quickStartFiatDAW', title: '' },
      { name: 'bank', title: '' },
    ],
  },
  // An older address of the same.
  { path: 'pages/project/fiatDAW/indexNot', component: () => import('./BankTab.vue') },
])

export const tab: TabScreen = { load: () => import('./BankTab.vue'), props: { embedded: true } }
