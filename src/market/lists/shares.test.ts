/*
 * Checks how a price, a traded amount and a change become text, with figures given as numbers, as
 * text, empty or unreadable.
 */
import { expect, it } from 'vitest'
import { changeText } from '@/lib/percents'
import { sharePriceText, toStockRow, tradedText } from './shares'

it('writes a share’s price under the sign of its own market', () => {
  expect(sharePriceText({ price: '1190.5', market: 'US' })).toBe('$1,190.50')
  // Two decimals are the least, not the limit: 1190.5 gains a zero, while 4.385 keeps its third
  // digit.
  expect(sharePriceText({ price: 4.385, market: 'HK' })).toBe('HK$4.385')
  expect(sharePriceText({ price: '', market: 'US' })).toBe('--')
})

it.each([
  [0, '0'],
  ['', '0'],
  ['n/a', '0'],
  [999.4, '999'],
  [1234, '1.23K'],
  [5_000_000, '5.00M'],
  ['1260000000', '1.26B'],
])('shortens a traded amount of %j to %s', (amount, text) => {
  expect(tradedText(amount)).toBe(text)
})

it('reads the change of a share from whichever list it is in, and leaves a missing one unknown', () => {
  const stock = { symbol: 'TSLA', name: 'Tesla', lastPrice: 1 }
  // A change comes under one of three names or not at all. toStockRow makes percent of the
  // fraction, 0.0123 to 1.23, and a change of 0 must read 0.00%, not pass for a missing one.
  const changes = [{ rait: 0.0123 }, { changeRate: '-0.05' }, { curChangeRate: 0 }, {}].map(change =>
    changeText(toStockRow({ ...stock, ...change }, 'US').change),
  )
  expect(changes).toEqual(['+1.23%', '-5.00%', '0.00%', '--'])
})
