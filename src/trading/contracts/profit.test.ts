import { expect, test } from 'vitest'
import { profitOf, profitText, returnOf } from './profit'

const long = { side: 'BUY', avgPrice: '95761.8', multiplier: 0.001, volume: '51' } as const
const short = { ...long, side: 'SELL' } as const

test.each([
  ['a long position gains when the price rises', long, '97412.8', undefined, '84.201'],
  ['a short one loses the same', short, 97412.8, undefined, '-84.201'],
  ['a part of it', long, '97412.8', 1, '1.651'],
  ['without a price', long, undefined, undefined, undefined],
  ['before its first trade', { ...long, avgPrice: '--' }, '97412.8', undefined, undefined],
])('%s', (_, position, price, contracts, profit) => expect(profitOf(position, price, contracts)).toBe(profit))

test.each([
  ['84.209', '+84.20'],
  ['-1234.5', '-1,234.50'],
  ['-0.00129', '-0.0012'],
  ['0.00000129', '+0.00000129'],
  [0, '0'],
  ['0.000000001', '0'],
  [undefined, '--'],
])('a profit of %s reads %s', (profit, text) => expect(profitText(profit)).toBe(text))

test('the return is told of the margin', () => {
  expect(returnOf('84.2', '421')).toBe('20')
  expect([returnOf('84.2', 0), returnOf(undefined, 421)]).toEqual([undefined, undefined])
})
