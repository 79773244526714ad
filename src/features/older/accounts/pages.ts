/*
 * Declares the routes for looking at a saved account and for adding or editing one. Two paths open
 * the same edit page with the same parameters, so a parameter added for that page belongs in both.
 */
import { definePages } from '@/router/pages'
import { fromApp } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/otc/AccountDetail',
    name: 'AccountDetail',
    title: 'page.AccountDetail',
    takes: { from: fromApp },
    component: () => import('./AccountPage.vue'),
  },
  {
    path: 'pagesA/project/otc/AddCount',
    name: 'AddCount',
    title: 'page.AddCount',
    takes: { type: fromApp, from: fromApp, isEdit: fromApp },
    component: () => import('./EditAccountPage.vue'),
  },
  {
    path: 'pagesA/project/otc/withdrawAddAccount',
    name: 'withdrawAddAccount',
    title: 'page.addAccount',
    takes: { type: fromApp, from: fromApp, isEdit: fromApp },
    component: () => import('./EditAccountPage.vue'),
  },
])
