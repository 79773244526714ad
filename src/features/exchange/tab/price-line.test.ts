/*
 * Checks the figures and texts of the price chart: the line read from the platform's points, the
 * change over it, the room around it and the labels beside it.
 */
import { expect, test } from 'vitest'
import { axisText, axisWriter, changeOver, readLine, roomAround } from './price-line'

const point = (crateAt: number, price: number | string, pair = ['BTC', 'USD']) => ({
  crateAt,
  price,
  oppositePrice: 1 / Number(price),
  baseCoin: pair[0]!,
  targetCoin: pair[1]!,
})

test('the newest point of the platform is the last of the line, and an unknown price is none', () => {
  // Times arrive in seconds, newest first; the point priced 0 drops out.
  const line = readLine([point(30, '105'), point(20, 0), point(10, 100)], 'BTC')
  expect(line).toEqual([
    { time: 10_000, price: '100' },
    { time: 30_000, price: '105' },
  ])
  expect(changeOver(line)).toEqual({ amount: '5', percent: '5' })
  expect(changeOver(line.slice(1))).toBeUndefined()
})

test('the line tells the price of the coin that was chosen, whichever side of the pair that is', () => {
  // USD is the pair's target here, so the opposite price is taken: 1 / 0.8 = 1.25.
  expect(readLine([point(10, 0.8, ['USDT', 'USD'])], 'USD')[0]?.price).toBe('1.25')
})

// The room is a fifth of the span, 20 for 100 to 200. A flat line gets 1% of its value, or 1 at
// zero.
test.each([
  [[1, 1], 0.99, 1.01],
  [[0], -1, 1],
  [[100, 200], 80, 220],
])('a line through %j has room from %d to %d', (values, min, max) => {
  expect(roomAround(values)).toEqual({ min, max })
})

test.each([
  [2_500_000, '2.50M'],
  [150_000, '150K'],
  [150_500, '150.5K'],
  [15_000, '15.0K'],
  [1500, '1.50K'],
  [42, '42'],
  [42.5, '42.50'],
  [0.5, '0.500000'],
])('%d reads %s beside the chart', (value, text) => {
  expect(axisText(value)).toBe(text)
})

test('values beside one chart have the same number of decimals', () => {
  expect([150_000, 150_500].map(axisWriter({ min: 149_900, max: 151_100 }))).toEqual(['150.0K', '150.5K'])
})
