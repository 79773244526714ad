import { expect, test } from 'vitest'
import { findLimitProblem, readQuote } from './purchase'

const wish = { method: 'debit-credit-card', fiat: 'EUR', coin: 'BTC', amount: '100' }

test.each([
  ['the amount that was typed', wish, { fiatAmount: 100, cryptoAmount: '0.001' }, '0.001'],
  ['the amount that it leaves out', wish, { cryptoAmount: '0.001' }, '0.001'],
  ['an earlier amount', wish, { fiatAmount: '1000', cryptoAmount: '0.01' }, undefined],
  ['no coins', wish, { fiatAmount: '100', cryptoAmount: 0 }, undefined],
  ['nothing at all', wish, null, undefined],
  ['the coins asked for', { ...wish, counts: 'coin' }, { fiatAmount: 9.6e6, cryptoAmount: '100' }, '100'],
] as const)('a quote for %s buys as much as it says', (_, wanted, quote, coins) => {
  expect(readQuote(wanted, quote)?.coinAmount).toBe(coins)
})

test.each([
  ['', undefined],
  ['49.99', 'ct.minAmount'],
  ['50', undefined],
  ['1000', undefined],
  ['1000.01', 'ct.maxAmount'],
])('%s EUR, where 50 to 1000 are taken: %s', (amount, key) => {
  expect(findLimitProblem(amount, { code: 'EUR', minimum: '50', maximum: '1000' })?.key).toBe(key)
})
