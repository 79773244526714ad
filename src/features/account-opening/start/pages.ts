import type { Page } from '@/router/pages'

export const pages: Page[] = [
  {
    path: 'pagesA/project/fiatDAW/accountOpenAgreement',
    name: 'accountOpenAgreement',
    title: 'fiatBankNew.agreementTitle',
    component: () => import('./AgreementPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/checkCurrency',
    name: 'checkCurrency',
    title: 'fiatBankNew.selectCurrencyTitle',
    component: () => import('./CurrencyPage.vue'),
  },
]
