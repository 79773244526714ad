import { t } from '@/i18n'
import {
  halfDaySessions,
  HkHalfDays,
  MarketCalendar,
  MarketHolidays,
  type SessionWindow,
  type StockMarket,
} from '@/lib/market-calendar'
import { pad } from '@/lib/times'
import type { StockMarketStatus } from './records'

const day = 86_400_000
const clocks = new Map<string, Intl.DateTimeFormat>()

/** What the clocks of a zone show, written as if it were the time in Greenwich. */
function wallClock(timeZone: string, time: number): number {
  const fields = { year: 'numeric', month: 'numeric', day: 'numeric' } as const
  const clock =
    clocks.get(timeZone) ??
    new Intl.DateTimeFormat('en-US', {
      ...fields,
      timeZone,
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
      hourCycle: 'h23',
    })
  clocks.set(timeZone, clock)
  const parts = Object.fromEntries(clock.formatToParts(time).map(({ type, value }) => [type, Number(value)]))
  const { year = 0, month = 1, day = 1, hour, minute, second } = parts
  return Date.UTC(year, month - 1, day, hour, minute, second)
}

/** When the clocks of a market show that hour on one of its dates. They never change during its hours of trade. */
function momentOf(market: StockMarket, date: number, { h, m }: SessionWindow['open']): number {
  const shown = date + (h * 60 + m) * 60_000
  return shown - (wallClock(MarketCalendar[market].timeZone, shown) - shown)
}

function sessionsOn(market: StockMarket, date: number): { opens: number; closes: number }[] {
  const name = new Date(date).toISOString().slice(0, 10)
  const weekday = new Date(date).getUTCDay()
  if (weekday === 0 || weekday === 6 || MarketHolidays[market].has(name)) return []
  const windows = market === 'HK' && HkHalfDays.has(name) ? halfDaySessions : MarketCalendar[market].sessions
  return windows.map(({ open, close }) => ({
    opens: momentOf(market, date, open),
    closes: momentOf(market, date, close),
  }))
}

export interface Bell {
  isOpen: boolean
  /** When that changes; nothing while nobody knows. */
  time?: number
}

/** What the calendar says. Days that it doesn't know count as ordinary ones. */
export function nextBell(market: StockMarket, now: number): Required<Bell> {
  const today = Math.floor(wallClock(MarketCalendar[market].timeZone, now) / day) * day
  for (let date = today; ; date += day) {
    const session = sessionsOn(market, date).find(({ closes }) => closes > now)
    if (!session) continue
    const isOpen = session.opens <= now
    return { isOpen, time: isOpen ? session.closes : session.opens }
  }
}

/** What the platform says of the market counts for more than the calendar. */
export function marketBell(market: StockMarket, now: number, told: StockMarketStatus | undefined): Bell {
  const planned = nextBell(market, now)
  if (!told) return planned
  const isOpen = told.status === 'TRADING'
  if (!isOpen && Number(told.openTime) > now) return { isOpen, time: Number(told.openTime) }
  return { isOpen, time: planned.isOpen === isOpen ? planned.time : undefined }
}

/** Time that is left, from its largest unit on: 1d 02h 05m 09s. */
export function formatCountdown(milliseconds: number): string {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000))
  const units = [
    { count: Math.floor(seconds / 86_400), unit: t('countdown.day') },
    { count: Math.floor(seconds / 3600) % 24, unit: t('countdown.hour') },
    { count: Math.floor(seconds / 60) % 60, unit: t('countdown.minute') },
    { count: seconds % 60, unit: t('countdown.second') },
  ]
  const first = units.findIndex(({ count }) => count > 0)
  const shown = units.slice(first < 0 ? -1 : first)
  return shown.map(({ count, unit }, place) => (place || first < 0 ? pad(count) : count) + unit).join('')
}
