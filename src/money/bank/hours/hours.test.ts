import { expect, test } from 'vitest'
import { isWithinFiatBuyWindow } from './hours'

test.each([
  ['2025-01-15T07:29:00Z', false],
  ['2025-01-15T07:30:00Z', true],
  ['2025-01-15T11:00:00Z', false],
  ['2025-01-15T12:30:00Z', true],
  ['2025-01-15T16:00:00Z', false],
  ['2025-01-18T10:00:00Z', false],
  ['2025-07-16T06:30:00Z', true],
  ['2025-07-16T10:00:00Z', false],
])('at %s the bank exchanges coins: %s', (time, isOpen) => {
  expect(isWithinFiatBuyWindow(new Date(time))).toBe(isOpen)
})
