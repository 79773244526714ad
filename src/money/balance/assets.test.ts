/*
 * Checks how held balances and the list of all coins become one list, and how a row's value
 * shrinks to its available part.
 */
import { expect, test } from 'vitest'
import { availableValue, mergeAssets } from './assets'

const row = (symbol: string, availableBalance: string, convertBalance: string) => ({
  symbol,
  icon: '',
  availableBalance,
  convertBalance,
})

// HKD stands in both lists, and the held row with 900 wins over the 0.
test.each([
  ['what is worth most comes first', [row('HKD', '900', '115'), row('BTC', '0.1', '9500')], 'BTC 0.1, HKD 900, SOL 0'],
  ['unknown balances are not zero', undefined, 'HKD undefined, SOL undefined'],
])('%s', (_, held, assets) => {
  const all = [row('HKD', '0', '0'), row('SOL', '0', '0')]
  expect(
    mergeAssets(held, all)
      .map(({ symbol, available }) => `${symbol} ${available}`)
      .join(', '),
  ).toBe(assets)
})

// With 0.1 of 0.4 BTC available, a quarter of the value 10 counts: 2.5. Without a whole balance
// the full value stands.
test.each([
  ['0.4', '2.5'],
  [undefined, '10'],
])('what is set aside of %s BTC counts neither as available nor in its value', (balance, value) => {
  expect(availableValue({ ...row('BTC', '0.1', '10'), balance })).toBe(value)
  expect(mergeAssets([{ ...row('BTC', '0.1', '10'), balance }])[0]?.value).toBe(value)
})
