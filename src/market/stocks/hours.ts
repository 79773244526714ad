import { t } from '@/i18n'
import type { StockMarket } from '@/lib/market-calendar'
import { dateAt, sessionsOn } from '@/lib/market-hours'
import { formatTimestampShort, pad } from '@/lib/times'
import type { StockMarketStatus } from './records'

export interface Bell {
  isOpen: boolean
  /** When that changes; nothing while nobody knows. */
  time?: number
}

/** What the calendar says. Days that it doesn't know count as ordinary ones. */
export function nextBell(market: StockMarket, now: number): Required<Bell> {
  for (let date = dateAt(market, now); ; date++) {
    const session = sessionsOn(market, date).find(({ closes }) => closes > now)
    if (!session) continue
    const isOpen = session.opens <= now
    return { isOpen, time: isOpen ? session.closes : session.opens }
  }
}

/** So long a market trades between two moments. */
export function tradeBetween(market: StockMarket, from: number, to: number): number {
  let length = 0
  for (let date = dateAt(market, from); date <= dateAt(market, to); date++) {
    for (const { opens, closes } of sessionsOn(market, date)) {
      length += Math.max(0, Math.min(closes, to) - Math.max(opens, from))
    }
  }
  return length
}

/** What the platform says of the market counts for more than the calendar. */
export function marketBell(market: StockMarket, now: number, told: StockMarketStatus | undefined): Bell {
  const planned = nextBell(market, now)
  if (!told) return planned
  const isOpen = told.status === 'TRADING'
  if (!isOpen && told.openTime && told.openTime > now) return { isOpen, time: told.openTime }
  return { isOpen, time: planned.isOpen === isOpen ? planned.time : undefined }
}

/** When a market opens, by the phone's clock and without seconds. */
export const openingText = (time: number): string => formatTimestampShort(time).slice(0, -3)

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
