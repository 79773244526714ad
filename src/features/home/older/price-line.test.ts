/*
 * Checks that one local moment, 10:07 on 4 March 2026, is labelled as coarsely as each period
 * asks.
 */
import { expect, it } from 'vitest'
import { timeLabel } from './price-line'

it.each([
  ['minute_div5_part', '10.05'],
  ['minute_div10_part', '10.00'],
  ['minute_div30_part', '10.00'],
  ['hour', '10:00'],
  ['day', '03/04'],
  ['month', '2026/03'],
  ['year', '2026'],
  ['week', '--'],
])('labels a price by its period: %s', (period, label) => {
  expect(timeLabel(new Date(2026, 2, 4, 10, 7).getTime() / 1000, period)).toBe(label)
})
