/*
 * Checks that a moment exactly on a funding hour gives the next one, and that 23:30+05:30, 18:00
 * UTC, rolls over midnight.
 */
import { expect, it } from 'vitest'
import { nextFundingTime } from './funding'

it.each([
  ['2027-01-01T07:59:59+00:00', '2027-01-01T08:00:00.000Z'],
  ['2027-01-01T08:00:00+00:00', '2027-01-01T16:00:00.000Z'],
  ['2027-01-01T23:30:00+05:30', '2027-01-02T00:00:00.000Z'],
])('at %s funding is next paid at %s', (now, next) => {
  expect(new Date(nextFundingTime(Date.parse(now))).toISOString()).toBe(next)
})
