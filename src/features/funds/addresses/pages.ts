import { definePages } from '@/router/pages'
import { fromApp } from '@/router/parameters'
import { book } from '../coins/parameters'

const addAddress = () => import('./AddAddressPage.vue')

export const pages = definePages([
  {
    path: 'pagesA/project/assets/address/addaddress',
    name: 'addAddress',
    title: 'page.addressManagement',
    takes: { ...book, isWithdraw: fromApp },
    component: addAddress,
  },
  {
    path: 'pagesA/project/assets/address/addaddressQx',
    name: 'addAddressQx',
    title: 'page.addressManagement',
    takes: book,
    component: () => import('./AddPayeePage.vue'),
  },
  {
    path: 'pagesA/project/assets/address/index',
    name: 'address',
    title: 'page.addressManagement',
    takes: book,
    component: () => import('./AddressBookPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/address/indexQx',
    name: 'addressQx',
    title: '',
    takes: book,
    component: () => import('./PayeeBookPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  // An older address of the same form.
  {
    path: 'pagesA/project/assets/address',
    takes: { ...book, isWithdraw: fromApp },
    component: addAddress,
  },
])
