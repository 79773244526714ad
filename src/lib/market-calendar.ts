export type StockMarket = 'US' | 'HK'

interface ClockTime {
  h: number
  m: number
}

/** Hours of trade on the market's own clock. The opening minute belongs to them, the closing minute does not. */
export interface SessionWindow {
  open: ClockTime
  close: ClockTime
}

const morning: SessionWindow = { open: { h: 9, m: 30 }, close: { h: 12, m: 0 } }

export const MarketCalendar: Record<StockMarket, { timeZone: string; sessions: SessionWindow[] }> = {
  US: { timeZone: 'America/New_York', sessions: [{ open: { h: 9, m: 30 }, close: { h: 16, m: 0 } }] },
  HK: { timeZone: 'Asia/Hong_Kong', sessions: [morning, { open: { h: 13, m: 0 }, close: { h: 16, m: 0 } }] },
}

/** On a half day the morning is all there is. */
export const halfDaySessions = [morning]

const dates = (year: number, list: string) => list.split(' ').map(date => `${year}-${date}`)

/** Market dates without any trade, beside Saturdays and Sundays. Each year adds the next one's, here and below. */
export const MarketHolidays: Record<StockMarket, ReadonlySet<string>> = {
  US: new Set([
    ...dates(2025, '01-01 01-20 02-17 04-18 05-26 06-19 07-04 09-01 11-27 11-28 12-24 12-25'),
    ...dates(2026, '01-01 01-19 02-16 04-03 05-25 06-19 07-03 09-07 11-26 11-27 12-24 12-25'),
    ...dates(2027, '01-01 01-18 02-15 03-26 05-31 06-18 07-05 09-06 11-25 11-26 12-24'),
  ]),
  HK: new Set([
    ...dates(2025, '01-01 01-29 01-30 01-31 04-04 04-18 04-21 05-01 05-05 07-01 10-01 10-07 10-29 12-25 12-26'),
    ...dates(2026, '01-01 01-02 02-16 02-17 02-18 02-19 02-20 02-23 04-03 04-06 04-07 05-01 05-04 05-05 05-25'),
    ...dates(2026, '06-19 07-01 09-25 10-01 10-02 10-05 10-06 10-07 10-19 12-25'),
    ...dates(2027, '01-01 02-08 02-09 03-26 03-29 04-05 05-13 06-09 07-01 09-16 10-01 10-08 12-27'),
  ]),
}

export const HkHalfDays: ReadonlySet<string> = new Set([
  ...dates(2025, '01-28 12-24 12-31'),
  ...dates(2026, '02-16 12-24 12-31'),
  ...dates(2027, '02-05 12-24 12-31'),
])
