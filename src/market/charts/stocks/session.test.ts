/*
 * Checks how moments fall on a session's minute axis and how its bars are filled up. Moments are
 * written in UTC, while the expected labels are in the market's own time.
 */
import { expect, test } from 'vitest'
import { sessionAxis, sessionBars } from './session'

const at = (text: string) => Date.parse(text)

// Hong Kong is 8 hours ahead of UTC: 03:59Z is 11:59, minute 149, and 05:00Z is 13:00, minute 150.
// The midday pause takes no place, which leaves 150 + 180 = 330 minutes.
test.each([
  // New York changes its clocks; the session does not.
  ['US', 'Regular', '2024-12-02T14:30Z', 390, 0, ['09:30', '16:00']],
  ['US', 'Regular', '2024-06-03T13:30Z', 390, 0, ['09:30', '16:00']],
  ['US', 'Regular', '2024-06-03T19:59Z', 390, 389, ['09:30', '16:00']],
  ['US', 'PreMarket', '2024-06-03T08:00Z', 330, 0, ['04:00', '09:30']],
  ['US', 'PreMarket', '2024-06-03T13:29Z', 330, 329, ['04:00', '09:30']],
  ['US', 'AfterHours', '2024-06-03T20:00Z', 240, 0, ['16:00', '20:00']],
  ['HK', 'Regular', '2024-06-03T03:59Z', 330, 149, ['09:30', '16:00']],
  ['HK', 'Regular', '2024-06-03T05:00Z', 330, 150, ['09:30', '16:00']],
] as const)('%s, %s: %s is on an axis of %d minutes, at minute %d', (market, session, time, minutes, minute, ends) => {
  const axis = sessionAxis(market, session)
  expect(axis.minutes).toBe(minutes)
  expect(axis.minuteOf(at(time))).toBe(minute)
  expect([axis.ticks[0]?.label, axis.ticks.at(-1)?.label]).toEqual(ends)
  expect([axis.ticks[0]?.minute, axis.ticks.at(-1)?.minute]).toEqual([0, minutes])
})

// The trades are at 11:57, 11:59 and 13:00 local time. Only 11:58 is filled in, since 11:59 and
// 13:00 are neighbours on the axis.
test('a minute without a trade keeps its place and the price before it', () => {
  const axis = sessionAxis('HK', 'Regular')
  const bars = sessionBars(
    [
      { time: at('2024-06-03T03:57Z'), price: '10', volume: 5, avgPrice: '10' },
      { time: at('2024-06-03T03:59Z'), price: 12, volume: 7, avgPrice: 11 },
      { time: at('2024-06-03T05:00Z'), price: 11, volume: 1, avgPrice: 11 },
    ],
    axis,
  )
  // Each bar opens at the close before it, and the text '10' has become a number.
  expect(bars.map(({ open, close, volume }) => [open, close, volume])).toEqual([
    [10, 10, 5],
    [10, 10, 0],
    [10, 12, 7],
    [12, 11, 1],
  ])
})
