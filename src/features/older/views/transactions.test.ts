/*
 * Checks that six months back is a real day: 31 August gives 28 February.
 */
import { expect, test } from 'vitest'
import { latestMonths } from './transactions'

test.each([
  ['2026-06-15', '2025-12-15'],
  ['2026-08-31', '2026-02-28'],
  ['2026-12-31', '2026-06-30'],
])('opened on %s, the records begin on %s', (end, start) => {
  expect(latestMonths(new Date(`${end}T12:00:00`))).toEqual({ start, end })
})
