/*
 * Runs tables of figures through `totalText` and `changeTexts` and compares the finished strings,
 * the two pieces of a change joined into one.
 */
import { expect, test } from 'vitest'
import { changeTexts, totalText } from './asset-texts'

test.each([
  [2468013.579, 'USD', '$2,468,013.58'],
  [2468013.579, 'USDT', '2,468,013.58'],
  [undefined, 'USD', '--'],
  [0, 'HKD', 'HK$0.00'],
  [6464552.7, 'JPY', 'JP¥6,464,552'],
  [0.00312, 'BTC', '0.003120'],
])('a total of %s %s reads %s', (total, coin, text) => expect(totalText(total, coin)).toBe(text))

test.each([
  [12.34, 0.0123, 'USD', '+$12.34(+1.23%)'],
  [-12.3, -0.0456, 'USD', '-$12.30(-4.56%)'],
  [0, 0, 'HKD', 'HK$0.00(0.00%)'],
  [5, 0.5, 'USDT', '+5.00 USDT(+50.00%)'],
  [-0.0004, -0.1, 'BTC', '-0.000400 BTC(-10.00%)'],
])('a change of %s by %s in %s reads %s', (incrementAmount, increaseRate, coin, text) =>
  expect(changeTexts({ incrementAmount, increaseRate }, coin).join('')).toBe(text),
)
