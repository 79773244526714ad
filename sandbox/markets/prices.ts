import { Course } from './course.ts'
import { framesOf, type Period } from './frames.ts'
import { type Instrument, instrumentOf, instruments } from './instruments.ts'
import { beginning, day, tick } from './path.ts'
import { lastTrade } from './sessions.ts'
import { join, type Span } from './span.ts'

export type { Period } from './frames.ts'
export { day, hour, minute, tick } from './path.ts'
export type { Span } from './span.ts'

/** A bar begins at its `time`; the volume is in units of the instrument. */
export interface Bar extends Span {
  time: number
}

const courses = new Map<string, Course>()

function find(code: string): Instrument {
  const instrument = instrumentOf(code)
  if (!instrument) throw new Error(`nothing is called ${code}`)
  return instrument
}

function courseOf(instrument: Instrument): Course {
  const course = courses.get(instrument.code) ?? new Course(instrument)
  courses.set(instrument.code, course)
  return course
}

function round(figure: number, decimals: number): number {
  const scale = 10 ** decimals
  return Math.round(figure * scale) / scale
}

function rounded({ open, high, low, close, volume }: Span, { decimals }: Instrument): Span {
  return {
    open: round(open, decimals),
    high: round(high, decimals),
    low: round(low, decimals),
    close: round(close, decimals),
    volume: round(volume, 4),
  }
}

const startOfTick = (time: number) => Math.floor(time / tick) * tick

/** Shares keep their last price while their market is closed. */
const momentOf = ({ market }: Instrument, time: number) => (market ? lastTrade(market, time) : time)

/** The last price in the currency in which the instrument is quoted: Hong Kong dollars for a Hong Kong share. */
export function quoteAt(code: string, time: number): number {
  const instrument = find(code)
  return round(courseOf(instrument).at(momentOf(instrument, time)), instrument.decimals)
}

/** The value of one coin, share or unit of a currency in US dollars. */
export function priceAt(code: string, time: number): number {
  const quote = quoteAt(code, time)
  return find(code).quote === 'HKD' ? quote * quoteAt('HKD', time) : quote
}

/** How many units of `to` one unit of `from` is worth. */
export function rate(from: string, to: string, time: number): number {
  return Number((priceAt(from, time) / priceAt(to, time)).toPrecision(12))
}

/** What happened from one moment up to, but not including, another, whatever the hours. */
export function spanOf(code: string, from: number, to: number): Span | undefined {
  const instrument = find(code)
  const span = courseOf(instrument).between(startOfTick(from), startOfTick(to - 1) + tick)
  return span && rounded(span, instrument)
}

/**
 * Bars from the one in which `from` lies to the one in which `to` lies. The last bar is live: it ends with the price
 * at `to`. Shares have bars for the regular hours only, and the first of a day begins when the market opens.
 */
export function bars(code: string, period: Period, from: number, to: number): Bar[] {
  const instrument = find(code)
  const course = courseOf(instrument)
  const end = startOfTick(to) + tick
  const found: Bar[] = []
  for (const { time, stretches } of framesOf(instrument.market, period, Math.max(from, beginning), to)) {
    let span: Span | undefined
    for (const stretch of stretches) {
      const part = stretch.from < end ? course.between(stretch.from, Math.min(stretch.to, end)) : undefined
      if (part) span = join(span, part)
    }
    if (span) found.push({ time, ...rounded(span, instrument) })
  }
  return found
}

const longPeriods = { week: 7 * day, month: 31 * day, year: 366 * day }

/** The last so many bars, the live one included. */
export function lastBars(code: string, period: Period, count: number, to: number): Bar[] {
  const length = typeof period === 'number' ? period : longPeriods[period]
  // A market that closes needs more time for as many bars.
  const time = find(code).market ? count * length * (length < day ? 7 : 1.6) + 10 * day : (count - 1) * length
  return bars(code, period, to - time, to).slice(-count)
}

/** From now on the price moves on from this one, in the currency in which it is quoted. */
export function setPrice(code: string, price: number, time: number): void {
  const instrument = find(code)
  courseOf(instrument).set(price, momentOf(instrument, time))
}

/** Stops one price, or all of them. */
export function freeze(time: number, code?: string): void {
  for (const instrument of code ? [find(code)] : instruments) {
    courseOf(instrument).freeze(momentOf(instrument, time))
  }
}

export function release(time: number, code?: string): void {
  for (const instrument of code ? [find(code)] : instruments) {
    courseOf(instrument).release(momentOf(instrument, time))
  }
}

/** Forgets whatever was done to the prices. */
export function resetPrices(): void {
  courses.clear()
}
