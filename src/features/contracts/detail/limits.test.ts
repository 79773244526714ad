/*
 * Checks that shareText writes percentages and tells zero from unknown.
 */
import { expect, test } from 'vitest'
import { shareText } from './limits'

test.each([
  [0.0005, '0.05%'],
  [0, '0%'],
  [undefined, '--'],
])('a fee of %s reads %s', (fee, text) => {
  expect(shareText(fee)).toBe(text)
})
