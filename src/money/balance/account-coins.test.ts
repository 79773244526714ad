/*
 * Checks how balances are written and how their two parts are added.
 */
import { expect, test } from 'vitest'
import { balanceText, wholeBalance } from './account-coins'

// Decimals beyond the coin's own are cut, not rounded: 1200.9 JPY gives 1,200.
test.each([
  ['BTC', '0.00450000', '0.0045'],
  ['USD', '3800', '3,800.00'],
  ['JPY', '1200.9', '1,200'],
])('a balance has the decimals of its own coin: %s', (symbol, balance, text) =>
  expect(balanceText(symbol, balance)).toBe(text),
)

test('what is set aside is still the user’s', () => {
  const row = { symbol: 'BTC', icon: '', convertBalance: 0, availableBalance: '0.1' }
  expect(wholeBalance({ ...row, freezeBalance: '0.2' })).toBe('0.3')
  expect(wholeBalance(row)).toBe('0.1')
  // A missing set-aside part counts as 0, but a missing available part leaves the whole unknown.
  expect(wholeBalance({ ...row, availableBalance: undefined })).toBeUndefined()
})
