import { expect, test } from 'vitest'
import type { PaySource } from '@/money/bank/pay-sources'
import type { Quote } from '@/money/quotes/quote'
import { createOrder, findProblem, limitsOf, pickReceived, readStart, requestOf } from './swap'

const pair = {
  baseCoin: 'BTC',
  targetCoin: 'USD',
  isTradable: true,
  quantityPrecision: '0.0001',
  priceSignificantDigits: 2,
  minQuantityPerTrade: '10',
  maxQuantityPerTrade: 1000,
}
const buy = { pay: 'USD', receive: 'BTC' }
const sell = { pay: 'BTC', receive: 'USD' }

test.each([
  ['pay', sell, '2', { least: '10', most: '1000' }],
  ['pay', buy, '2', { least: '5.25', most: '475' }],
  ['pay', buy, '0.3', { least: '35', most: '3166.66' }],
  ['pay', buy, undefined, {}],
  ['receive', buy, '2', { least: '10', most: '1000' }],
  ['receive', sell, '2', {}],
] as const)('%s side of %o at %s: %o', (side, exchange, rate, limits) => {
  expect(limitsOf(side, exchange, { pair, rate }, 2)).toEqual(limits)
})

const limits = { least: '10', most: '1000' }
test.each([
  ['', '50', undefined],
  ['0.0', '50', 'pr.amountMustBeGreaterThanZero'],
  ['9', '50', 'pr.minSwapAmount'],
  ['1000.01', '5000', 'pr.maxSwapAmount'],
  ['50.01', '50', 'pr.insufficientBalanceNew'],
  ['50', '50.0', undefined],
  ['50', undefined, undefined],
])('%j out of %j: %s', (amount, available, key) => {
  expect(findProblem(amount, 'USD', limits, available)?.key).toBe(key)
})

const quote = { id: 'q1', ...buy, paid: '50', received: '0.0005', rate: '0.00001', expiresAt: 9 } as Quote
const bank = (available?: string): PaySource => ({ type: 'BANK', id: '77', name: 'Savings', available })

test('an order takes its figures from the quote, and only from an account that holds them', () => {
  const order = createOrder({ ...quote }, bank('50'))!
  expect(order).toMatchObject({ paid: '50', received: '0.0005', source: { id: '77' } })
  expect(requestOf(order)).toEqual({ requestForQuoteId: 'q1', payType: 'BANK', accountId: '77' })
  expect(requestOf({ ...order, source: { type: 'FUND', id: 'FUND', name: '' } })).not.toHaveProperty('accountId')
  expect([createOrder(quote, bank('49.99')), createOrder(quote, bank())]).toEqual([undefined, undefined])
})

test('it begins with both currencies that were asked for, or with the usual two', () => {
  expect(readStart({ maxsymbol: 'btc', nowsymbol: 'ETH' })).toEqual({ pay: 'BTC', receive: 'ETH' })
  expect(readStart({ nowsymbol: 'ETH' })).toEqual({ pay: 'USDT', receive: 'USD' })
})

test('a currency that can’t be received gives way to one that can', () => {
  const coins = ['TIA', 'BTC', 'ETH'].map(symbol => ({ symbol, image: '', isTradable: symbol !== 'TIA' }))
  expect(['ETH', 'TIA', 'USD'].map(wanted => pickReceived(wanted, coins))).toEqual(['ETH', 'BTC', 'BTC'])
  expect(pickReceived('TIA', coins.slice(0, 1))).toBe('')
})
