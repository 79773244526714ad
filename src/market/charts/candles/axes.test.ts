/*
 * Checks where prices and times stand on the chart's axes and how much width a price gets.
 */
import { expect, test } from 'vitest'
import { calculateRightSpacing, insideEdges, labelPlace, priceTicks, roundValues } from './axes'

// In the first row 1930 / 4 asks for steps of 482.5, rounded up to 500. A range without extent has
// no step and gives no values.
test.each([
  [96_310, 98_240, 4, [96_500, 97_000, 97_500, 98_000]],
  [0.3412, 0.3491, 4, [0.342, 0.344, 0.346, 0.348]],
  [-0.3, 0.3, 3, [-0.2, 0, 0.2]],
  [5, 5, 4, []],
])('between %d and %d stand at most %d round values', (from, to, most, values) => {
  expect(roundValues(from, to, most)).toEqual(values.map(value => expect.closeTo(value, 8)))
})

const trade = { without: 43, most: 60, fourDigitsAbove: 50 }
const detail = { without: 38, most: 60 }
const stock = { without: 40, most: 70 }

// Signs and points do not count: 0.00012 has six digits, so 8 + 6 * 5 = 38.
test.each([
  ['1.5', trade, 20],
  ['1.234', trade, 26],
  ['3000', trade, 32],
  ['3000', detail, 26],
  ['0.00012', trade, 38],
  ['-1.234', trade, 26],
  [1.2e-7, trade, 56],
  ['--', trade, 43],
  ['', detail, 38],
  ['245.30', stock, 32],
  ['0.00', stock, 40],
  ['12345678.90', stock, 62],
  ['1234567890.12', stock, 70],
])('a price of %s with %o is given %d px', (price, limits, width) => {
  expect(calculateRightSpacing(price, limits)).toBe(width)
})

test('times that would be cut off at an edge are left out', () => {
  const ticks = [10, 24, 150, 290].map(coord => ({ coord, value: coord, text: '' }))
  expect(insideEdges(ticks, 300, 20).map(({ coord }) => coord)).toEqual([24, 150])
})

test('the last price keeps its label whole when it is out of view, and no other price stands beneath it', () => {
  const ticks = (last: number) =>
    priceTicks(
      0,
      1,
      () => last,
    )({
      range: { from: 10, to: 90 },
      bounding: { height: 200 },
    } as unknown as Parameters<ReturnType<typeof priceTicks>>[0]).map(({ value }) => value)
  // At a height of 200 the price 80 stands at 25. A last price of 500 has its label held at 9,
  // just 16 away, and the tick must be more than 16 away to stay. With -500 the same happens to 20
  // at the lower edge.
  expect([ticks(50), ticks(500), ticks(-500)]).toEqual([
    [20, 40, 60, 80],
    [20, 40, 60],
    [40, 60, 80],
  ])
  expect([-300, 90, 300].map(place => labelPlace(place, 200, 1))).toEqual([9, 90, 191])
})
