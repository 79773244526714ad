import type { SessionWindow, StockMarket } from '../../src/lib/market-calendar.ts'
import { dateAt, type MarketDate, momentOf, sessionsOn } from '../../src/lib/market-hours.ts'

export { dateAt }

export type TradeSession = 'PreMarket' | 'Regular' | 'AfterHours'

export type MarketStatus =
  'NOT_YET_OPEN' | 'PRE_HOUR_TRADING' | 'TRADING' | 'MIDDLE_CLOSE' | 'POST_HOUR_TRADING' | 'MARKET_CLOSED'

/** A stretch of trade in real time. */
export interface Hours {
  session: TradeSession
  from: number
  to: number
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
  const regular = sessionsOn(market, date).map(({ opens, closes }) => ({
    session: 'Regular' as const,
    from: opens,
    to: closes,
  }))
  if (market === 'HK' || !regular.length) return regular
  const extended = extendedHours.map(([session, { open, close }]) => ({
    session,
    from: momentOf(market, date, open),
    to: momentOf(market, date, close),
  }))
  return [...regular, ...extended].sort((a, b) => a.from - b.from)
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
