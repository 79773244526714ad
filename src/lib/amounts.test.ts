import { expect, test } from 'vitest'
import { amountText, fixedText } from './amounts'

test.each([
  [1234.5678, 2, '1,234.56', '1,234.56'],
  ['4.35', 2, '4.35', '4.35'],
  [0.29, 2, '0.29', '0.29'],
  [1.13, 2, '1.13', '1.13'],
  ['99.999', 2, '99.99', '99.99'],
  [-1234567.891, 2, '-1,234,567.89', '-1,234,567.89'],
  [1e-7, 8, '0.0000001', '0.00000010'],
  ['9007199254740993.10', 2, '9,007,199,254,740,993.1', '9,007,199,254,740,993.10'],
  [1000, 0, '1,000', '1,000'],
  ['', 2, '--', '--'],
  [null, 2, '--', '--'],
  ['1,234', 2, '--', '--'],
])('%j with %i decimals reads %s, in a column %s', (value, decimals, text, fixed) => {
  expect([amountText(value, decimals), fixedText(value, decimals)]).toEqual([text, fixed])
})
