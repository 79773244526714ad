import type { Page } from '@/router/pages'

export const pages: Page[] = [
  { path: 'pagesA/project/assets/addCapital', name: 'addCapital', title: 'page.addFunds' },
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
  { path: 'pagesA/project/assets/bDetails', name: 'bDetails', title: 'page.currencyDetails' },
  { path: 'pagesA/project/assets/bDetailsContract', name: 'bDetailsContract', title: 'page.contractAccount' },
  { path: 'pagesA/project/assets/bDetailsFund', name: 'bDetailsFund', title: 'page.capitalAccount' },
  { path: 'pagesA/project/assets/checkwithdraw', name: 'checkwithdraw', title: 'page.withdrawReview' },
  { path: 'pagesA/project/assets/email', name: 'assetsEmail', title: 'page.assetEmail' },
  { path: 'pagesA/project/assets/emailCode', name: 'assetsEmailCode', title: 'page.emailVerifyCode' },
  { path: 'pagesA/project/assets/history', name: 'transfer_history', title: 'page.transferHistory' },
  { path: 'pagesA/project/assets/network', name: 'network', title: 'page.selectNetwork' },
  { path: 'pagesA/project/assets/reviewWithdraw', name: 'reviewWithdraw', title: 'page.withdrawDetails' },
  { path: 'pagesA/project/assets/succeedWithdraw', name: 'succeedWithdraw', title: 'page.withdrawSuccess' },
  { path: 'pagesA/project/assets/symbol', name: 'symbol', title: 'page.selectCurrency' },
  {
    path: 'pagesA/project/assets/symbolWithdraw',
    name: 'symbolWithdraw',
    title: 'page.selectCurrency',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/transfer',
    routes: [
      { name: 'Mutualtransfer', title: 'page.fundTransfer' },
      { name: 'transfer', title: 'page.fundTransfer' },
    ],
  },
  { path: 'pagesA/project/assets/transferSucceed', name: 'transferSucceed', title: 'page.transferSuccess' },
  { path: 'pagesA/project/assets/withdraw', name: 'withdraw', title: 'page.withdraw' },
  {
    path: 'pagesA/project/assets/withdrawQx',
    name: 'withdrawQx',
    title: 'page.transferToAccount',
    window: { pullDown: '#ff82a3' },
  },
  {
    path: 'pagesA/project/assets/withdrawQxResult',
    name: 'withdrawQxResult',
    title: 'page.transfer',
    window: { pullDown: '#ff82a3' },
  },
  { path: 'pagesA/project/assets/withdrawQxUser', name: 'withdrawQxUser', title: 'page.transfer' },
  { path: 'pagesA/project/assets/address' },
]
