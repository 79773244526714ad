import {
  halfDaySessions,
  HkHalfDays,
  MarketCalendar,
  MarketHolidays,
  type SessionWindow,
  type StockMarket,
} from './market-calendar'

/** One of a market's own dates, as the number of days since 1970. */
export type MarketDate = number

export interface MarketSession {
  opens: number
  closes: number
}

const [minute, hour, day] = [60_000, 3_600_000, 86_400_000]

const clockIn = (timeZone: string) =>
  new Intl.DateTimeFormat('en-US', {
    timeZone,
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    hourCycle: 'h23',
  })
const clocks = { US: clockIn(MarketCalendar.US.timeZone), HK: clockIn(MarketCalendar.HK.timeZone) }
const known = { US: new Map<number, number>(), HK: new Map<number, number>() }

/** So far a market's clocks are ahead of Greenwich. That changes on the hour, if ever. */
function leadAt(market: StockMarket, time: number): number {
  const start = Math.floor(time / hour) * hour
  const before = known[market].get(start)
  if (before !== undefined) return before
  const parts = Object.fromEntries(clocks[market].formatToParts(start).map(({ type, value }) => [type, Number(value)]))
  const lead = Date.UTC(parts.year ?? 0, (parts.month ?? 1) - 1, parts.day, parts.hour) - start
  known[market].set(start, lead)
  return lead
}

export const dateAt = (market: StockMarket, time: number): MarketDate => Math.floor((time + leadAt(market, time)) / day)

/** When the clocks of a market show that hour on one of its dates. They never change during its hours of trade. */
export function momentOf(market: StockMarket, date: MarketDate, { h, m }: SessionWindow['open']): number {
  const shown = date * day + h * hour + m * minute
  return shown - leadAt(market, shown)
}

/** The regular hours of trade on one of a market's dates; none on a day off. */
export function sessionsOn(market: StockMarket, date: MarketDate): MarketSession[] {
  const name = new Date(date * day).toISOString().slice(0, 10)
  const weekday = new Date(date * day).getUTCDay()
  if (weekday === 0 || weekday === 6 || MarketHolidays[market].has(name)) return []
  const windows = market === 'HK' && HkHalfDays.has(name) ? halfDaySessions : MarketCalendar[market].sessions
  return windows.map(({ open, close }) => ({
    opens: momentOf(market, date, open),
    closes: momentOf(market, date, close),
  }))
}
