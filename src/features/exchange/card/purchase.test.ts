/*
 * Checks `readQuote` and `feesText` without any network: which quotes are accepted for a wish, and
 * how the two fees become one text.
 */
import { expect, test } from 'vitest'
import { messages } from '@/i18n'
import { feesText, readQuote } from './purchase'

messages.en = { 'card.fees': '{amount} of fees' }

const wish = { method: 'debit-credit-card', fiat: 'EUR', coin: 'BTC', amount: '100' }

// A quote of 1000 for a typed 100 is dropped, but a quote without `fiatAmount` borrows the typed
// one. Counted in coins, just the 100 coins must match, whatever the money.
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

// 3.50 and 1.43 add up to 4.93; a missing fee counts as 0, and a sum of 0 gives no text.
test.each([
  [{ processingFee: '3.50', networkFee: 1.43 }, 'C$4.93 of fees'],
  [{ processingFee: '3.5' }, 'C$3.50 of fees'],
  [{}, undefined],
])('a quote with %j tells of fees: %s', (fees, text) => {
  const purchase = readQuote({ ...wish, fiat: 'CAD' }, { ...fees, cryptoAmount: '0.00067968' })
  expect(purchase && feesText(purchase)).toBe(text)
})
