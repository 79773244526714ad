/*
 * Pins down the texts in which amounts, prices and percent changes are shown, and the pictures of
 * coins and currencies. Amounts are cut while prices are rounded, so the two tables are not
 * interchangeable.
 */
import { expect, test } from 'vitest'
import { bankCurrencies, currencyName, currencySign, moneyText, priceText } from './currencies'
import { coinPicture } from './flags'
import { changeText } from './percents'

test.each([
  ['USD', 1234.5, '$1,234.50'],
  ['USD', 0.999, '$0.99'],
  ['HKD', -0.07, '-HK$0.07'],
  ['JPY', '1500.9', 'JP¥1,500'],
  ['BTC', '0.0045', '0.0045 BTC'],
  ['USDT', 5, '5 USDT'],
  ['USD', undefined, '--'],
  ['BTC', '', '--'],
])('money in %s %j reads %s', (code, amount, text) => expect(moneyText(code, amount)).toBe(text))

// Below 1 the decimals grow with the zeros: 0.000012341 has a floored log10 of -5, so 3 + 5 = 8
// decimals. For 0.34271 that gives 4, and the minimum of 6 applies.
test.each([
  ['USD', 96448.1, '$96,448.10'],
  ['USD', '2.69361', '$2.6936'],
  ['HKD', 0.34271, 'HK$0.342710'],
  ['USD', 0.000012341, '$0.00001234'],
  ['ETH', 33.5, '33.5000 ETH'],
  ['ETH', undefined, '--'],
  ['USD', '', '--'],
])('shows a price of %s %j as %s', (code, price, text) => expect(priceText(code, price)).toBe(text))

test('a coin has no sign of its own', () => expect(['CNY', 'BTC', undefined].map(currencySign)).toEqual(['¥', '', '']))

test.each([
  [2.136, '+2.14%'],
  [-1.005, '-1.01%'],
  [0.004, '0.00%'],
  [undefined, '--'],
  [Number.NaN, '--'],
])('a change of %j percent reads %s', (change, text) => expect(changeText(change)).toBe(text))

// The given picture must lose here, since a currency's first two letters lead to a packaged flag.
test.each(bankCurrencies)('accounts in %s go by a name and a flag', code => {
  expect(currencyName(code)).not.toBe(code)
  expect(coinPicture(code, '/of-the-platform.png')).toMatch(/flags.*svg/)
})

test('a coin keeps the picture that the platform gives', () => {
  expect([coinPicture('BTC', '/btc.png'), coinPicture('BTC')]).toEqual(['/btc.png', ''])
})
