import { definePages } from '@/router/pages'
import { fromApp, id } from '@/router/parameters'

const folder = 'pagesA/project/fiatDAW/fiatBuySell'
const coins = () => import('./CoinsPage.vue')
const conversion = () => import('./ConversionPage.vue')

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/autoCoin',
    name: 'autoCoin',
    title: 'fiatBankNew.autoCoinTitle',
    takes: { accountNumber: id },
    component: () => import('./AutoPage.vue'),
  },
  {
    path: `${folder}/buy`,
    name: 'fiatBuy',
    title: 'fiatBuySell.buyFiatTitle',
    takes: { accountId: id },
    component: coins,
  },
  {
    path: `${folder}/buyDetails`,
    name: 'buyDetails',
    title: 'fiatBuySell.buyFiatTitle',
    takes: { coin: fromApp, accountId: fromApp },
    component: conversion,
  },
  {
    path: `${folder}/sell`,
    name: 'fiatSell',
    title: 'fiatBuySell.sellFiatTitle',
    takes: { accountId: id },
    component: coins,
  },
  {
    path: `${folder}/sellDetails`,
    name: 'sellDetails',
    title: 'fiatBuySell.sellFiatTitle',
    takes: { coin: fromApp, accountId: fromApp },
    component: conversion,
  },
  {
    path: `${folder}/result`,
    name: 'fiatResult',
    title: 'fiatBuySell.buyFiatTitle',
    component: () => import('./ResultPage.vue'),
  },
])
