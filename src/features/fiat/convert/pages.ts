import type { Page } from '@/router/pages'

const folder = 'pagesA/project/fiatDAW/fiatBuySell'
const coins = () => import('./CoinsPage.vue')
const conversion = () => import('./ConversionPage.vue')

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/autoCoin',
    name: 'autoCoin',
    title: 'fiatBankNew.autoCoinTitle',
    component: () => import('./AutoPage.vue'),
  },
  { path: `${folder}/buy`, name: 'fiatBuy', title: 'fiatBuySell.buyFiatTitle', component: coins },
  { path: `${folder}/buyDetails`, name: 'buyDetails', title: 'fiatBuySell.buyFiatTitle', component: conversion },
  { path: `${folder}/sell`, name: 'fiatSell', title: 'fiatBuySell.sellFiatTitle', component: coins },
  { path: `${folder}/sellDetails`, name: 'sellDetails', title: 'fiatBuySell.sellFiatTitle', component: conversion },
  {
    path: `${folder}/result`,
    name: 'fiatResult',
    title: 'fiatBuySell.buyFiatTitle',
    component: () => import('./ResultPage.vue'),
  },
]
