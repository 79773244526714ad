/*
 * Declares the routes of a company's application: five form pages, then people, documents and
 * declaration. The names of the form pages have to match `page` in the steps, because
 * `useDeclaration` leads back to an unfinished page by that name.
 */
import { definePages } from '@/router/pages'
import { fromApp } from '@/router/parameters'

/**
 * The five form routes share this loader, which imports the component only when called.
 */
const step = () => import('./StepPage.vue')

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/companyAccountOpen',
    name: 'companyAccountOpen',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    component: step,
  },
  {
    path: 'pagesA/project/fiatDAW/companyAccountOpen2',
    name: 'companyAccountOpen2',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    component: step,
  },
  {
    path: 'pagesA/project/fiatDAW/companyAccountOpen3',
    name: 'companyAccountOpen3',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    component: step,
  },
  {
    path: 'pagesA/project/fiatDAW/companyAccountOpen4',
    name: 'companyAccountOpen4',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    component: step,
  },
  {
    path: 'pagesA/project/fiatDAW/companyAccountOpen5',
    name: 'companyAccountOpen5',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    component: step,
  },
  {
    path: 'pagesA/project/fiatDAW/companyAccountOpen6',
    name: 'companyAccountOpen6',
    title: 'companyAccountOpen.navTitle',
    takes: { applicationId: fromApp },
    // `useDeclaration` comes here once the application is sent. This route takes an application's
    // id where the others take a symbol.
    component: () => import('./PeoplePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/companySendEmail',
    name: 'companySendEmail',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    component: () => import('./DocumentsPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/companySubmit',
    name: 'companySubmit',
    title: 'companyAccountOpen.navTitle',
    takes: { symbol: fromApp },
    // `useDeclaration` reads the symbol of this route and passes it on when it leads back to an
    // unfinished page.
    component: () => import('./DeclarationPage.vue'),
  },
])
