/*
 * Checks when a market's next bell rings and whether the market is open until then, first by the
 * calendar alone and then with the platform's word. The last test checks how the time left is
 * written.
 */
import { expect, test } from 'vitest'
import { messages } from '@/i18n'
import { formatCountdown, marketBell, nextBell } from './hours'

// The unit texts carry their own trailing blanks, which is what separates the parts of a
// countdown.
messages.en = { 'countdown.day': 'd ', 'countdown.hour': 'h ', 'countdown.minute': 'm ', 'countdown.second': 's' }

const [minute, hour] = [60_000, 3_600_000]
const at = (text: string) => Date.parse(text)
/**
 * Gives milliseconds: lasting(0, 6, 30) is 6.5 hours, or 23,400,000.
 */
const lasting = (days: number, hours: number, minutes = 0) => (days * 24 + hours) * hour + minutes * minute

// A moment exactly at a bell belongs to what follows: 13:30Z is open with 6.5 hours left, 20:00Z
// is closed. From Friday 21:00Z to Monday 13:30Z is 2 days and 16.5 hours, an hour less than usual
// because New York's clocks go forward in between. A day that is both a holiday and a half day
// counts as a holiday.
test.each([
  ['US', 'at the opening', '2026-06-15T13:30Z', true, lasting(0, 6, 30)],
  ['US', 'at the close', '2026-06-15T20:00Z', false, lasting(0, 17, 30)],
  ['US', 'before the opening', '2026-06-15T12:00Z', false, lasting(0, 1, 30)],
  ['US', 'on a holiday before a weekend', '2026-07-03T16:00Z', false, lasting(2, 21, 30)],
  ['US', 'before clocks go forward', '2026-03-06T21:00Z', false, lasting(2, 16, 30)],
  ['US', "on New Year's Day", '2027-01-01T13:59Z', false, lasting(3, 0, 31)],
  ['US', 'on a day after the calendar ends', '2031-07-04T15:00Z', true, lasting(0, 5)],
  ['HK', 'at the midday break', '2026-06-15T04:00Z', false, lasting(0, 1)],
  ['HK', 'on a half day', '2025-12-24T03:00Z', true, lasting(0, 1)],
  ['HK', 'after a half day', '2025-12-24T04:30Z', false, lasting(4, 21)],
  ['HK', 'at the end of a year', '2027-12-31T04:30Z', false, lasting(2, 21)],
  ['HK', 'on a day that is both a holiday and a half day', '2026-02-16T02:00Z', false, lasting(7, 23, 30)],
] as const)('the market of %s %s', (market, _, time, isOpen, left) => {
  const bell = nextBell(market, at(time))
  expect([bell.isOpen, bell.time - at(time)]).toEqual([isOpen, left])
})

test('what the platform tells of a market wins over the calendar', () => {
  const now = at('2031-07-04T15:00Z')
  const opening = at('2031-07-07T13:30Z')
  expect(nextBell('US', now).isOpen).toBe(true)
  expect(marketBell('US', now, { status: 'MARKET_CLOSED', openTime: opening })).toEqual({
    isOpen: false,
    time: opening,
  })
  // Without an opening time from the platform the bell is unknown; the calendar, which takes this
  // day for open, doesn't fill it in.
  expect(marketBell('US', now, { status: 'MARKET_CLOSED' })).toEqual({ isOpen: false, time: undefined })
  expect(marketBell('US', at('2026-07-03T16:00Z'), { status: 'TRADING' })).toEqual({ isOpen: true, time: undefined })
})

// Leading parts that are zero are left out, though seconds stay, and parts after the first have
// two digits. Fractions are cut, not rounded: 59,999 ms is 59s.
test.each([
  [lasting(1, 2, 5) + 9000, '1d 02h 05m 09s'],
  [hour, '1h 00m 00s'],
  [minute, '1m 00s'],
  [minute - 1, '59s'],
  [0, '00s'],
])('%d ms are written as %s', (milliseconds, text) => expect(formatCountdown(milliseconds)).toBe(text))
