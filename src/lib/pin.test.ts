/*
 * Shows that a digit may come twice but not three times, even when spread out.
 */
import { expect, test } from 'vitest'
import { isGoodPin } from './pin'

test.each([
  ['112233', true],
  ['482919', true],
  ['111234', false],
  ['121314', false],
  ['48291', false],
  ['4829190', false],
  ['48a919', false],
])('%s', (pin, isGood) => {
  expect(isGoodPin(pin)).toBe(isGood)
})
