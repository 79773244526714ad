import { definePages } from '@/router/pages'
import { codes, flag, fromApp, oneOf } from '@/router/parameters'

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/accountOpenAgreement',
    name: 'accountOpenAgreement',
    title: 'fiatBankNew.agreementTitle',
    takes: { symbol: codes, accountType: fromApp },
    component: () => import('./AgreementPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/checkCurrency',
    name: 'checkCurrency',
    title: 'fiatBankNew.selectCurrencyTitle',
    takes: { targetPage: oneOf('accountOpenAgreement', 'payOpenPrice'), isMultiple: flag, accountType: fromApp },
    component: () => import('./CurrencyPage.vue'),
  },
])
