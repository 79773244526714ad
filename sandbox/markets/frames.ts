import type { StockMarket } from '../../src/lib/market-calendar.ts'
import { day } from './path.ts'
import { dateAt, regularHours } from './sessions.ts'

/** A length in milliseconds that divides a day, or a longer one by the calendar. */
export type Period = number | 'week' | 'month' | 'year'

/** From the first moment up to, but not including, the last. */
interface Stretch {
  from: number
  to: number
}

/** The time that one bar covers, without the hours at which nobody trades. */
export interface Frame {
  time: number
  stretches: Stretch[]
}

/** The frames from the one in which `from` lies to the one in which `to` lies. */
export function framesOf(market: StockMarket | undefined, period: Period, from: number, to: number): Frame[] {
  const dateOf = (time: number) => (market ? dateAt(market, time) : Math.floor(time / day))
  const hoursOn = (date: number): Stretch[] =>
    market ? regularHours(market, date) : [{ from: date * day, to: (date + 1) * day }]

  const first = startOf(period, dateOf(from))
  const dates = Array.from({ length: dateOf(to) - first + 1 }, (_, index) => first + index)
  if (typeof period !== 'number' || period >= day) return group(dates, period, hoursOn)
  return dates
    .flatMap(hoursOn)
    .flatMap(hours => cut(hours, period))
    .filter(({ time, stretches }) => stretches[0].to > from && time <= to)
}

/** The date on which the day, week, month or year begins; dates are counted in days from 1970. */
function startOf(period: Period, date: number): number {
  const time = new Date(date * day)
  if (period === 'week') return date - ((date + 3) % 7)
  if (period === 'month') return Date.UTC(time.getUTCFullYear(), time.getUTCMonth()) / day
  if (period === 'year') return Date.UTC(time.getUTCFullYear(), 0) / day
  return date
}

function cut({ from, to }: Stretch, length: number): Frame[] {
  return Array.from({ length: Math.ceil((to - from) / length) }, (_, index) => {
    const time = from + index * length
    return { time, stretches: [{ from: time, to: Math.min(time + length, to) }] }
  })
}

function group(dates: number[], period: Period, hoursOn: (date: number) => Stretch[]): Frame[] {
  const frames = new Map<number, Frame>()
  for (const date of dates) {
    const stretches = hoursOn(date)
    if (stretches.length === 0) continue
    const start = startOf(period, date)
    const frame = frames.get(start) ?? { time: stretches[0].from, stretches: [] }
    frame.stretches.push(...stretches)
    frames.set(start, frame)
  }
  return [...frames.values()]
}
