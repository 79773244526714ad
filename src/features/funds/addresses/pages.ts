import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/assets/address/addaddress',
    name: 'addAddress',
    title: 'page.addressManagement',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/address/addaddressQx',
    name: 'addAddressQx',
    title: 'page.addressManagement',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/address/index',
    name: 'address',
    title: 'page.addressManagement',
    window: { pullDown: '#ff82a3' },
  },
  { path: 'pagesA/project/assets/address/indexQx', name: 'addressQx', title: '', window: { pullDown: '#ff82a3' } },
  { path: 'pagesA/project/assets/address' },
]
