/*
 * Checks that a range covers whole months, leap February included, and that reversed or empty
 * months give none.
 */
import { expect, test } from 'vitest'
import { monthRange } from './months'

/**
 * Prints local time, as `monthRange` computes it, so the expectations hold in any time zone.
 */
const time = (seconds = 0) => new Date(seconds * 1000).toString().slice(4, 24)

test('months count whole, also the short ones', () => {
  const range = monthRange('2028-02', '2028-02')
  expect([time(range?.beginTime), time(range?.endTime)]).toEqual(['Feb 01 2028 00:00:01', 'Feb 29 2028 23:59:59'])
  expect(time(monthRange('2026-11', '2026-12')?.endTime)).toBe('Dec 31 2026 23:59:59')
})

test.each([
  ['2026-03', '2026-02'],
  ['', '2026-02'],
  ['2026-03', ''],
])('%s to %s is no range', (first, last) => expect(monthRange(first, last)).toBe(undefined))
