/*
 * Checks the numbers behind the trend lines: the wave of a flat series, the bounds, the side of a
 * label, the marked extremes with their text, and the smooth path. The wave may bend only what is
 * drawn, while extremes and texts are taken from the true amounts.
 */
import { expect, test } from 'vitest'
import { findExtremes, pointText } from './asset-trend'
import { linePath } from './shape'
import { enhanceTrendData, highTrendYAxis, labelSide, tightTrendYAxis } from './trend'

// A range of 2 is not below 0.5 % of the mean 101, so the first row stays. Null counts as 0, and
// fewer than two values are returned without a wave.
test.each([[[100, 101, 102]], [[null, 7]], [[5]], [[]]])('%j is lively enough as it is', values => {
  expect(enhanceTrendData(values)).toEqual(values.map(Number))
})

// The two sines add up to at most 1.3 times the height: 1.3 * 1.001 for a mean of 100.1, and 1.3 *
// 0.1 for zeros.
test.each([
  [[100, 100.2, 100.1], 1.301],
  [[0, 0, 0, 0], 0.13],
])('%j gets a gentle wave', (values, height) => {
  const drawn = enhanceTrendData(values)
  expect(new Set(drawn).size).toBe(values.length)
  drawn.forEach((value, index) => expect(Math.abs(value - (values[index] ?? 0))).toBeLessThanOrEqual(height * 1.01))
})

// From 100 to 120 the margin is 0.15 * 20 = 3; a single value of 50 gets 0.02 * 50 + 1 = 2 on
// either side.
test.each([
  [tightTrendYAxis, 100, 120, 97, 123],
  [tightTrendYAxis, 50, 50, 48, 52],
  [tightTrendYAxis, -50, -50, -52, -48],
  [tightTrendYAxis, 0, 0, -10, 10],
  [highTrendYAxis, 0, 5, -10, 5],
  [highTrendYAxis, -100, 50, -102, 50],
  [highTrendYAxis, 200, 300, 196, 300],
])('%o keeps %d to %d within %d and %d', (bounds, min, max, lower, upper) => {
  expect(bounds({ min, max })).toEqual({ min: lower, max: upper })
})

// The edge is 24 / 8 = 3 points wide: 0 to 2 are left, and those above 21 are right.
test.each([
  [1, 'left'],
  [3, 'centre'],
  [21, 'centre'],
  [22, 'right'],
])('of 24 points, number %d has its label %s', (index, side) => {
  expect(labelSide(index, 24)).toBe(side)
})

test('a steady amount is marked with itself, not with its wave', () => {
  const amounts = Array.from({ length: 30 }, () => 100_000)
  const { highest, lowest } = findExtremes(amounts)
  expect([highest, lowest]).toEqual([0, 0])
  expect(pointText(amounts[highest]!, 'USD')).toBe('$100,000.00')
})

test.each([
  [234.5, 'USD', '$234.50'],
  [0.0045, 'BTC', '0.0045 BTC'],
  [1234.567, 'USDT', '1,234.57 USDT'],
])('%s %s is told as %s', (amount, coin, told) => expect(pointText(amount, coin)).toBe(told))

test('a smooth line never leaves the range of its values', () => {
  const path = linePath([0, 10, 10, 2, 2, 9], { min: 0, max: 10 }, true)
  const heights = [...path.matchAll(/[\d.-]+ ([\d.-]+)/g)].map(([, y]) => Number(y))
  // One start point and three points for each of five curves. A Bézier curve stays within the hull
  // of its control points, so checking their heights covers the curve.
  expect(heights).toHaveLength(1 + 5 * 3)
  expect(Math.min(...heights)).toBeGreaterThanOrEqual(0)
  expect(Math.max(...heights)).toBeLessThanOrEqual(100)
})
