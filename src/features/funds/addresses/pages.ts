import type { Page } from '@/router/pages'

const addAddress = () => import('./AddAddressPage.vue')

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/address/addaddress',
    name: 'addAddress',
    title: 'page.addressManagement',
    component: addAddress,
  },
  {
    path: 'pagesA/project/assets/address/addaddressQx',
    name: 'addAddressQx',
    title: 'page.addressManagement',
    component: () => import('./AddPayeePage.vue'),
  },
  {
    path: 'pagesA/project/assets/address/index',
    name: 'address',
    title: 'page.addressManagement',
    component: () => import('./AddressBookPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/address/indexQx',
    name: 'addressQx',
    title: '',
    component: () => import('./PayeeBookPage.vue'),
    window: { pullDown: '#ff82a3' },
  },
  // An older address of the same form.
  { path: 'pagesA/project/assets/address', component: addAddress },
]
