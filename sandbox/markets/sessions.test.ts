/*
 * Checks the market hours against instants written with their UTC offset, so the outcome does not
 * depend on the time zone of the machine. The first test asks for the status at single moments,
 * the second walks through the dates of a whole year, and the third looks for the next regular
 * opening.
 */
import { describe, expect, it } from 'vitest'
import { dateAt, hoursOf, nextRegular, statusAt } from './sessions.ts'

const at = (time: string) => Date.parse(time)

describe('a stock market', () => {
  it.each([
    ['US', '2026-03-04T03:59:59-05:00', 'NOT_YET_OPEN'],
    ['US', '2026-03-04T04:00:00-05:00', 'PRE_HOUR_TRADING'],
    ['US', '2026-03-04T09:30:00-05:00', 'TRADING'],
    ['US', '2026-03-04T16:00:00-05:00', 'POST_HOUR_TRADING'],
    ['US', '2026-03-04T20:00:00-05:00', 'MARKET_CLOSED'],
    ['US', '2026-03-09T09:30:00-04:00', 'TRADING'], // the first day of summer time
    ['US', '2026-03-09T09:29:59-04:00', 'PRE_HOUR_TRADING'],
    ['US', '2026-11-02T15:59:59-05:00', 'TRADING'], // the first one of winter time
    ['US', '2026-03-07T12:00:00-05:00', 'MARKET_CLOSED'], // a Saturday
    ['US', '2026-03-09T11:59:59+08:00', 'MARKET_CLOSED'], // Monday in Hong Kong, still Sunday in New York
    ['US', '2026-07-03T12:00:00-04:00', 'MARKET_CLOSED'],
    ['US', '2027-01-01T08:59:00-05:00', 'MARKET_CLOSED'],
    ['HK', '2026-03-09T12:00:00+08:00', 'MIDDLE_CLOSE'],
    ['HK', '2026-03-09T13:00:00+08:00', 'TRADING'],
    ['HK', '2026-03-09T09:29:59+08:00', 'NOT_YET_OPEN'],
    ['HK', '2026-03-09T16:00:00+08:00', 'MARKET_CLOSED'],
    ['HK', '2025-12-24T13:30:00+08:00', 'MARKET_CLOSED'], // a half day
    ['HK', '2026-02-16T10:00:00+08:00', 'MARKET_CLOSED'], // a half day that became a holiday
  ] as const)('%s at %s: %s', (market, time, status) => {
    expect(statusAt(market, at(time))).toBe(status)
  })

  it("opens at half past nine by New York's clock on every day of the year", () => {
    const clock = new Intl.DateTimeFormat('en-US', {
      timeZone: 'America/New_York',
      timeStyle: 'short',
      hourCycle: 'h23',
    })
    // Noon UTC is seven in the morning in New York, so this is still January 1 there; midnight UTC
    // would give December 31.
    const first = dateAt('US', at('2031-01-01T12:00:00Z'))
    const openings = Array.from({ length: 365 }, (_, index) => hoursOf('US', first + index))
      .flat()
      .filter(({ session }) => session === 'Regular')
    // 2031 begins on a Wednesday: 52 weeks of five weekdays and one more Wednesday make 261, so
    // weekends are the only days off expected here.
    expect(openings).toHaveLength(261)
    expect(new Set(openings.map(({ from }) => clock.format(from)))).toEqual(new Set(['09:30']))
  })

  it('opens next after nights, weekends and holidays', () => {
    // Thursday after the close: Friday July 3 is a holiday and the weekend follows, which leaves
    // Monday.
    expect(nextRegular('US', at('2026-07-02T17:00:00-04:00'))).toBe(at('2026-07-06T09:30:00-04:00'))
    expect(nextRegular('HK', at('2026-03-09T12:30:00+08:00'))).toBe(at('2026-03-09T13:00:00+08:00'))
  })
})
