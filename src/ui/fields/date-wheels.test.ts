/*
 * Limits in the middle of a month and of a year show how dates are moved inside them and which
 * options are switched off.
 */
import { expect, it } from 'vitest'
import { dateWheels, findDate } from './date-wheels'

const limits = { earliest: '2024-03-10', latest: '2027-11-20' }

// 29 February 2024 exists but lies before the earliest day. Two parts mean a month, compared with
// the limits cut to "2024-03" and "2027-11".
it.each([
  [[2026, 2, 31], '2026-02-28'],
  [[2024, 4, 5], '2024-04-05'],
  [[2024, 2, 29], '2024-03-10'],
  [[2024, 3, 9], '2024-03-10'],
  [[2027, 12, 1], '2027-11-20'],
  [[2024, 1], '2024-03'],
  [[2027, 12], '2027-11'],
])('%j on the wheels is %s', (parts, date) => {
  expect(findDate(parts, limits)).toBe(date)
})

it('offers what leads to a date within the limits', () => {
  const offered = dateWheels([2024, 3, 12], limits).map(({ options }) =>
    options.filter(({ disabled }) => !disabled).map(({ value }) => value),
  )
  expect(offered[0]).toEqual([2024, 2025, 2026, 2027])
  // January would be moved to March, so it is off; likewise day 9 becomes 10.
  expect(offered[1]).toEqual([3, 4, 5, 6, 7, 8, 9, 10, 11, 12])
  expect([offered[2]?.[0], offered[2]?.at(-1)]).toEqual([10, 31])
})
