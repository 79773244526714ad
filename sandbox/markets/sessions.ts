import {
  halfDaySessions,
  HkHalfDays,
  MarketCalendar,
  MarketHolidays,
  type SessionWindow,
  type StockMarket,
} from '../../src/lib/market-calendar.ts'
import { day, hour, minute } from './path.ts'

export type TradeSession = 'PreMarket' | 'Regular' | 'AfterHours'

export type MarketStatus =
  'NOT_YET_OPEN' | 'PRE_HOUR_TRADING' | 'TRADING' | 'MIDDLE_CLOSE' | 'POST_HOUR_TRADING' | 'MARKET_CLOSED'

/** A stretch of trade in real time. */
export interface Hours {
  session: TradeSession
  from: number
  to: number
}

/** A market's own date, as the number of days since 1970. */
export type MarketDate = number

const isoDate = (date: MarketDate) => new Date(date * day).toISOString().slice(0, 10)

/** New York's clocks go forward on the second Sunday of March and back on the first of November. */
function isSummerInNewYork(date: MarketDate): boolean {
  const year = new Date(date * day).getUTCFullYear()
  const sundayFrom = (month: number, earliest: number) => {
    const first = Date.UTC(year, month, earliest) / day
    return first + ((10 - (first % 7)) % 7)
  }
  return date >= sundayFrom(2, 8) && date < sundayFrom(10, 1)
}

function midnight(market: StockMarket, date: MarketDate): number {
  if (market === 'HK') return date * day - 8 * hour
  return date * day + (isSummerInNewYork(date) ? 4 : 5) * hour
}

export function dateAt(market: StockMarket, time: number): MarketDate {
  const date = Math.floor((time + (market === 'HK' ? 8 : -4) * hour) / day)
  return time < midnight(market, date) ? date - 1 : date
}

const extendedHours: Array<[TradeSession, SessionWindow]> = [
  ['PreMarket', { open: { h: 4, m: 0 }, close: { h: 9, m: 30 } }],
  ['AfterHours', { open: { h: 16, m: 0 }, close: { h: 20, m: 0 } }],
]

const remembered = new Map<string, Hours[]>()

/** When a market trades on one of its dates, in order; nothing on a day off. */
export function hoursOf(market: StockMarket, date: MarketDate): Hours[] {
  const key = market + date
  const known = remembered.get(key)
  if (known) return known
  const hours = findHours(market, date)
  remembered.set(key, hours)
  return hours
}

function findHours(market: StockMarket, date: MarketDate): Hours[] {
  const weekday = new Date(date * day).getUTCDay()
  if (weekday === 0 || weekday === 6 || MarketHolidays[market].has(isoDate(date))) return []
  const start = midnight(market, date)
  const at = ({ h, m }: SessionWindow['open']) => start + h * hour + m * minute
  const isHalf = market === 'HK' && HkHalfDays.has(isoDate(date))
  const regular = isHalf ? halfDaySessions : MarketCalendar[market].sessions
  const windows = [...regular.map(window => ['Regular', window] as const), ...(market === 'US' ? extendedHours : [])]
  return windows
    .map(([session, { open, close }]) => ({ session, from: at(open), to: at(close) }))
    .sort((a, b) => a.from - b.from)
}

export const regularHours = (market: StockMarket, date: MarketDate): Hours[] =>
  hoursOf(market, date).filter(({ session }) => session === 'Regular')

/** The latest date, from the given one back, on which the market has begun to trade by then. */
export function latestDate(
  market: StockMarket,
  time: number,
  matches: (hours: Hours) => boolean = () => true,
): MarketDate {
  let date = dateAt(market, time)
  while (!hoursOf(market, date).some(hours => hours.from <= time && matches(hours))) date--
  return date
}

export const previousDate = (market: StockMarket, date: MarketDate): MarketDate =>
  latestDate(market, midnight(market, date) - 1)

/** The moment itself while the market trades, otherwise the last one at which it did. */
export function lastTrade(market: StockMarket, time: number): number {
  const begun = hoursOf(market, latestDate(market, time)).filter(hours => hours.from <= time)
  return Math.min(time, begun[begun.length - 1].to - 1)
}

/** When regular trade begins next; the present moment if it is going on. */
export function nextRegular(market: StockMarket, time: number): number {
  for (let date = dateAt(market, time); ; date++) {
    const hours = regularHours(market, date).find(({ to }) => to > time)
    if (hours) return Math.max(time, hours.from)
  }
}

export function statusAt(market: StockMarket, time: number): MarketStatus {
  const today = hoursOf(market, dateAt(market, time))
  const running = today.find(({ from, to }) => from <= time && time < to)
  if (running) {
    return ({ PreMarket: 'PRE_HOUR_TRADING', Regular: 'TRADING', AfterHours: 'POST_HOUR_TRADING' } as const)[
      running.session
    ]
  }
  if (today.length === 0 || time >= today[today.length - 1].to) return 'MARKET_CLOSED'
  return time < today[0].from ? 'NOT_YET_OPEN' : 'MIDDLE_CLOSE'
}
