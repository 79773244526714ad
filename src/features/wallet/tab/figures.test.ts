/*
 * Checks the figures of the assets tab: how an amount is worded, when the ring has shares and how
 * coins are ordered.
 */
import { expect, test } from 'vitest'
import { sortCoins } from './coins'
import { ringOf, shareText, splitAssets } from './split'

// From one unit up, a currency loses its decimals without rounding, so 345.99 reads $345; below
// that two are kept, and 0.459 reads $0.45. A negative amount reads as 0.
test.each([
  [345.99, 'USD', '≈ $345'],
  [1234567.9, 'HKD', '≈ HK$1,234,567'],
  ['0.459', 'USD', '≈ $0.45'],
  [0, 'EUR', '≈ €0'],
  [-3, 'USD', '≈ $0'],
  ['0.3512349', 'BTC', '≈ 0.351234'],
  [undefined, 'USD', '--'],
])('%s %s in an account reads %s', (amount, coin, text) => expect(shareText(amount, coin)).toBe(text))

const funds = { accountTypeChartEnums: 'FUND_ALL', amount: 300 }

test('the ring shows shares only when every part is known', () => {
  const values = (...of: Parameters<typeof splitAssets>) => ringOf(splitAssets(...of))?.map(({ value }) => value)
  // The two zeros are contracts and stocks: a list that has arrived without them means that they
  // are empty, whereas a missing list makes the ring undefined.
  expect(values([funds], '100')).toEqual([300, 0, 0, 100])
  expect(values([], 0)).toEqual([1, 1, 1, 1])
  expect(values([funds], undefined)).toBeUndefined()
  expect(values(undefined, 100)).toBeUndefined()
})

const coin = (symbol: string, balance: string, convertAmount: string) => ({
  symbol,
  balance,
  convertAmount,
  icon: '',
  fiat: false,
})

test('coins are sorted by value, and those of the same value stay in their order', () => {
  // As texts, '9' would rank above '10.5'. A and C are worth the same and keep their order both
  // ways, which merely reversing one result would break.
  const coins = [coin('A', '1', '9'), coin('B', '1', '10.5'), coin('C', '1', '9')]
  const names = (order: 'asc' | 'desc') => sortCoins(coins, order).map(({ symbol }) => symbol)
  expect([names('desc'), names('asc')]).toEqual([
    ['B', 'A', 'C'],
    ['A', 'C', 'B'],
  ])
})
