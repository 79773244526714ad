import { expect, it } from 'vitest'
import { formatInputAmount } from './amount-input'
import type { Figure } from './decimal'

it.each<[Figure, number, boolean, string]>([
  ['1234.5678', 2, true, '1,234.56'],
  ['1,234.5', 2, true, '1,234.5'],
  ['1234.', 2, true, '1,234.'],
  ['12.30', 2, false, '12.30'],
  ['1.2.3', 2, false, '1.23'],
  ['1.239', 2, false, '1.23'],
  ['12.', 2, false, '12.'],
  ['12.', 0, false, '12.'],
  ['12.5', 0, false, '12'],
  ['.5', 2, false, '5'],
  ['..5', 2, false, '.5'],
  ['007', 2, false, '0'],
  ['00.5', 2, false, '0'],
  ['05', 2, false, '0'],
  ['0.', 2, false, '0.'],
  ['0', 2, false, '0'],
  [0, 2, false, ''],
  [null, 2, false, ''],
  ['abc', 2, false, ''],
  [5e-7, 8, false, '0.0000005'],
  ['5e-7', 8, false, '0.0000005'],
])('cleans the typed amount %j with %i decimals (grouped: %j) to %j', (typed, decimals, grouped, shown) => {
  expect(formatInputAmount(typed, decimals, grouped)).toBe(shown)
})
