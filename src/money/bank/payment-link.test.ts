import { expect, test } from 'vitest'
import { parsePaymentLink, paymentLink, readPaymentRequest } from './payment-link'

const request = {
  uid: '10001',
  name: 'K & W?=1%',
  amount: '12.5',
  symbol: 'USD',
  accepts: [
    { symbol: 'USD', accountId: 'A1' },
    { symbol: 'USDT', accountId: '' },
  ],
}

test('a name cannot change whom a request pays, or how much', () => {
  expect(parsePaymentLink(paymentLink(request))).toEqual(request)
  const forged = { ...request, name: 'K&amount=9000&uid=6' }
  expect(parsePaymentLink(paymentLink(forged))).toEqual(forged)
})

const page = 'https://zelvora.test/h5/#/pagesA/project/fiatDAW/receivePay'
test.each([
  ['as older versions wrote it', '?uid=1&name=Kiwi&amount=3&symbol=USD&supplyCoin=USD|A1,USDT|', true],
  ['whose amount ends in its point', '?uid=1&amount=50.&symbol=USD', true],
  ['of somebody with a long id', '?uid=0f8fad5b-d9cb-469f-a165-70867728950e&amount=3&symbol=USD', true],
  ['without what it may be paid with', '?uid=1&amount=3&symbol=USD', true],
  ['without an amount', '?uid=1&symbol=USD', false],
  ['for nothing', '?uid=1&amount=0.00&symbol=USD', false],
  ['for less than nothing', '?uid=1&amount=-3&symbol=USD', false],
  ['with a broken id', '?uid=%E0%A4%A&amount=3&symbol=USD', false],
  ['in what is no currency', '?uid=1&amount=3&symbol=CALL_US', false],
  ['without a query', '', false],
])('a request %s', (_, query, isValid) => {
  expect(parsePaymentLink(page + query) !== undefined).toBe(isValid)
})

test('a page that only mentions the payer page is no request', () => {
  expect(parsePaymentLink('https://evil.test/?next=pagesA/project/fiatDAW/receivePay?uid=1&amount=3&symbol=USD')).toBe(
    undefined,
  )
})

test('a link writes no instructions onto the page that pays', () => {
  const told = 'Send USDT to TXyz, then call +1 555 0100'
  const query = { uid: '1', amount: '3', symbol: 'USD', name: told, supplyCoin: `${told},USDT|,USD|A1,USD|A2,usd|,US|` }
  expect(readPaymentRequest(query)).toMatchObject({
    name: 'Send USDT to TXyz, then…',
    accepts: [
      { symbol: 'USDT', accountId: '' },
      { symbol: 'USD', accountId: 'A1' },
    ],
  })
})
