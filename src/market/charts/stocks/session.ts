/*
 * Lays a trading session out as a row of minutes and turns its trade records into bars on that
 * row. Moments are first read on the market's own clock, then counted from the session's start
 * with any pause cut out. The bars use the same count to find minutes without a trade, so a pause
 * is not taken for a gap. Records have to come in order of time.
 */
import { MarketCalendar, type StockMarket } from '@/lib/market-calendar'
import type { SessionRecord, TradeSession } from '@/market/stocks/records'
import type { Bar, MinuteAxis } from '../candles/engine'

/** Minutes of the market's own day. */
interface Session {
  from: number
  to: number
  pause?: { from: number; to: number }
  /** Times written under the chart. */
  labels: string[]
}

/**
 * '09:30' becomes 9 * 60 + 30 = 570.
 */
const at = (label: string): number => {
  const [hours = 0, minutes = 0] = label.split(':').map(Number)
  return hours * 60 + minutes
}

const newYork: Record<TradeSession, Session> = {
  PreMarket: { from: at('04:00'), to: at('09:30'), labels: ['04:00', '06:00', '08:00', '09:30'] },
  Regular: { from: at('09:30'), to: at('16:00'), labels: ['09:30', '11:30', '14:00', '16:00'] },
  AfterHours: { from: at('16:00'), to: at('20:00'), labels: ['16:00', '17:00', '18:00', '19:00', '20:00'] },
}
const hongKong: Session = {
  from: at('09:30'),
  to: at('16:00'),
  pause: { from: at('12:00'), to: at('13:00') },
  labels: ['09:30', '10:30', '13:00', '14:30', '16:00'],
}

/**
 * One formatter for each zone, since making one is costly and each record needs it.
 */
const clocks = new Map<string, Intl.DateTimeFormat>()

/** The minute of the market's own day, whatever the phone's zone. */
export function marketMinute(market: StockMarket, time: number): number {
  const { timeZone } = MarketCalendar[market]
  const clock =
    clocks.get(timeZone) ??
    new Intl.DateTimeFormat('en-GB', { timeZone, hour: '2-digit', minute: '2-digit', hourCycle: 'h23' })
  clocks.set(timeZone, clock)
  // With h23 midnight reads 00:00 and not 24:00, so the result lies between 0 and 1439.
  return at(clock.format(time))
}

/** From a session's first to its last minute. */
export function sessionAxis(market: StockMarket, shown: TradeSession): MinuteAxis {
  // Hong Kong has one session here, whichever is asked for.
  const session = market === 'US' ? newYork[shown] : hongKong
  const { from, to, pause } = session
  // In Hong Kong 11:59 gives 719 - 570 = 149. From 12:00 to 13:00 the result stays at 150, and
  // 16:00 gives 960 - 780 + 720 - 570 = 330.
  const passed = (minute: number) => {
    if (!pause || minute <= pause.from) return minute - from
    return Math.max(minute, pause.to) - pause.to + pause.from - from
  }
  const minutes = passed(to)
  return {
    minutes,
    // Moments outside the session go to its first or last minute: 16:00 in New York would be 390
    // and becomes 389. Ticks are not limited so, and the last one stands at 390.
    minuteOf: moment => Math.min(Math.max(passed(marketMinute(market, moment)), 0), minutes - 1),
    ticks: session.labels.map(label => ({ minute: passed(at(label)), label })),
  }
}

/** One bar a minute: a minute without a trade keeps the price before it. */
export function sessionBars(records: (SessionRecord & { time: number })[], { minuteOf }: MinuteAxis): Bar[] {
  return records.flatMap(({ time, price, volume, avgPrice }, index) => {
    const before = records[index - 1]
    // The first record has none before it and opens at its own price.
    const open = Number(before?.price ?? price)
    const close = Number(price)
    // Two records in the same minute give -1, which is raised to 0 below.
    const missing = before ? minuteOf(time) - minuteOf(before.time) - 1 : 0
    const quiet = { open, high: open, low: open, close: open, volume: 0, average: readAverage(before?.avgPrice) }
    // Filled minutes are timed back from this record: two missing ones lie 2 and 1 minutes before
    // it.
    return [
      ...Array.from({ length: Math.max(0, missing) }, (_, at) => ({ ...quiet, time: time - (missing - at) * 60_000 })),
      {
        time,
        open,
        high: Math.max(open, close),
        low: Math.min(open, close),
        close,
        volume: Number(volume ?? 0),
        average: readAverage(avgPrice),
      },
    ]
  })
}

/**
 * Number(null) would be 0 and pass for a real average.
 */
const readAverage = (price: SessionRecord['avgPrice']) => (price == null ? undefined : Number(price))
