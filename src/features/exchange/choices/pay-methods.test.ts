/*
 * Checks how `listCardMethods` regroups currencies by way to pay, and which currency
 * `firstCurrency` picks for each.
 */
import { expect, test } from 'vitest'
import { firstCurrency, listCardMethods } from './pay-methods'

/**
 * EUR alone gets a maximum of 5, which shows whether limits stay with their own currency.
 */
const fiat = (id: string, ...methods: string[]) => ({
  id,
  description: '',
  symbol: '',
  icon: '',
  supportedPaymentMethods: methods.map(method => ({
    id: method,
    name: '',
    minimum: 20,
    maximum: id === 'EUR' ? 5 : 9,
  })),
})

test('each way to pay stands once, cards by their brand and first, with the limits of each currency', () => {
  const methods = listCardMethods([
    fiat('USD', 'debit-credit-card'),
    fiat('BRL', 'buyFromCard-pix'),
    fiat('EUR', 'sepa-bank-transfer', 'debit-credit-card'),
    fiat('AED', 'debit-credit-card'),
  ])
  // Pix is met before the SEPA transfer but isn't among the preferred keys, so it sorts last. Its
  // key loses the prefix that its id keeps.
  expect(methods.map(({ key, id }) => `${key} ${id}`)).toEqual([
    'visa debit-credit-card',
    'mastercard debit-credit-card',
    'sepa-bank-transfer sepa-bank-transfer',
    'pix buyFromCard-pix',
  ])
  expect(methods[0]?.currencies.map(({ code, maximum }) => `${code} ${maximum}`)).toEqual(['AED 9', 'EUR 5', 'USD 9'])
  // Cards start with USD although AED sorts first; the others have no USD and take their first
  // currency.
  expect(methods.map(method => firstCurrency(method)?.code)).toEqual(['USD', 'USD', 'EUR', 'BRL'])
})
