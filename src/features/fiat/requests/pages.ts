/*
 * Lists the pages for requesting money and for paying such a request, and says what the payer's
 * page accepts from its link. Only that page declares parameters here. Each has a reader that
 * checks the text, since anybody can write a link.
 */
import { knownCodes } from '@/money/bank/payment-link'
import { definePages } from '@/router/pages'
import { id, number, oneOf, type Parameter, personName } from '@/router/parameters'

const currency: Parameter<string> = { fromLink: text => knownCodes([text])[0] }

/** Goes back to the bank that gave it, and stands nowhere on the page. */
const isAccount = (text: string) => /^[\w-]{0,64}$/.test(text)

/** What the payer may choose from, as `USD|account,USDT|`. */
const accepted: Parameter<string> = {
  // Entries are judged one by one, so a bad one doesn't spoil the rest: from `USD|a1,EUR|b 2` only
  // `USD|a1` stays, because of the space. An empty account passes, as coins have none. If no entry
  // is left, the result is undefined and not an empty string.
  fromLink(text) {
    const entries = text.split(',').filter(entry => {
      const [symbol = '', account = ''] = entry.split('|')
      return currency.fromLink(symbol) && isAccount(account)
    })
    return entries.join(',') || undefined
  },
}

export const pages = definePages([
  {
    path: 'pagesA/project/fiatDAW/receive',
    name: 'receive',
    title: 'fiatBankNew.receiveTitle',
    // Imported inside a function, so the page's code loads only when this is called.
    component: () => import('./RequestPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receiveCode',
    name: 'receiveCode',
    title: 'fiatBank.receive.title',
    component: () => import('./CodePage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receivePay',
    name: 'pay',
    title: 'fiatBank.receivePay.title',
    takes: {
      uid: id,
      name: personName,
      amount: number,
      symbol: currency,
      supplyCoin: accepted,
      method: oneOf('qx', 'chain', 'other', 'ach', 'fps', 'chaps', 'sepa', 'wise', 'revolut', 'paypal'),
    },
    component: () => import('./PayerPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receivePayConfirm',
    name: 'receivePayConfirm',
    title: 'fiatBankNew.notifiedReceiver',
    component: () => import('./NotifiedPage.vue'),
  },
  {
    path: 'pagesA/project/fiatDAW/receiveSend',
    name: 'receiveSend',
    title: 'fiatBankNew.sendRequest',
    component: () => import('./SendPage.vue'),
  },
])
