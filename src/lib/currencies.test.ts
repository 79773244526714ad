import { expect, it } from 'vitest'
import { formatCurrency, formatCurrency2, formatPrice, getCurrencySymbol } from './currencies'
import { calculateDealPercentage, calculateDealPercentage2, formatPercent } from './percents'

it('puts the sign where the currency wants it', () => {
  expect(formatCurrency('USD', 1234.5)).toBe('$1,234.50')
  expect(formatCurrency('USD', 1234.5, true)).toBe('$ 1,234.50')
  expect(formatCurrency('BTC', 0.5)).toBe('0.500000 BTC')
  expect(formatCurrency('XYZ', 0.5)).toBe('0.500000')
  expect(formatCurrency('HK', 0.5)).toBe('0.500000')
})

it('tells a missing amount from an empty one when it writes two decimals', () => {
  expect(formatCurrency2('HKD', '1234.5')).toBe('HK$1,234.50')
  expect(formatCurrency2('USDT', 5)).toBe('5.00 USDT')
  expect(formatCurrency2('USD', null)).toBe('$0.00')
  expect(formatCurrency2('USD', undefined)).toBe('--')
  expect(formatCurrency2('USD', '1,234')).toBe('--')
})

it.each([
  ['USD', 96448.1, '$96,448.10'],
  ['USD', '2.69361', '$2.6936'],
  ['HKD', 0.34271, 'HK$0.342710'],
  ['USD', 0.000012345, '$0.00001234'],
  ['ETH', 33.5, '33.5000 ETH'],
  ['ETH', undefined, '--'],
  ['USD', '', '--'],
])('shows a price of %s %j as %s', (code, price, text) => {
  expect(formatPrice(code, price)).toBe(text)
})

it('writes the yuan sign wide when it stands alone', () => {
  expect([getCurrencySymbol('CNY'), formatCurrency('CNY', 100)]).toEqual(['\uFFE5', '\u00A5100.00'])
  expect(['HK', 'HKD', 'CAD', 'BTC', ''].map(getCurrencySymbol)).toEqual(['HK$', 'HK$', 'C$', '', ''])
})

it.each([
  [12.345, '+12.34%'],
  ['-0.005%', '<-0.01%'],
  [0.005, '<+0.01%'],
  ['5%', '+5.00%'],
  [-3.456, '-3.45%'],
  [0.29, '+0.28%'],
  ['abc', '0.00%'],
  [undefined, '0.00%'],
])('shows a change of %j as %j', (change, text) => {
  expect(formatPercent(change)).toBe(text)
})

it.each([
  [0.125, '13%', '13%'],
  [1, '100%', '100%'],
  [0, '--%', '0%'],
  ['', '--%', '0%'],
  [null, '--%', '--%'],
  [undefined, '--%', '--%'],
  [Number.NaN, '--%', '--%'],
])('shows an order filled by %j as %j or %j', (tradePercent, text, textInRecords) => {
  expect(calculateDealPercentage({ tradePercent })).toBe(text)
  expect(calculateDealPercentage2({ tradePercent })).toBe(textInRecords)
})
