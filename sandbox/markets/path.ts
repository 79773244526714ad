import type { StockMarket } from '../../src/lib/market-calendar.ts'
import { cut } from './cut.ts'
import { Dice, seedOf } from './dice.ts'
import type { Instrument } from './instruments.ts'
import { join, type Span } from './span.ts'

export const tick = 500
export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour
const year = 365 * day

/** Each length is cut into a whole number of the next. */
const lengths = [day, 4 * hour, hour, 30 * minute, 15 * minute, 5 * minute, minute, tick]
const finest = lengths.length - 1

/** Between which hours of the universal day a stock market is open, in summer or in winter. */
const busyHours = { US: [13, 21], HK: [1, 8] }

/**
 * How much of a stretch's activity falls to each of its parts, for every stretch of a day. Shares hardly move while
 * their market is closed.
 */
function activitiesOf(market: StockMarket | undefined, depth: number): number[][] {
  if (depth === 0) return []
  const length = lengths[depth]
  const count = lengths[depth - 1] / length
  if (!market || length < hour) return [Array<number>(count).fill(1 / count)]
  const [first, last] = busyHours[market]
  return Array.from({ length: day / length / count }, (_, whole) => {
    const hours = Array.from({ length: count }, (_, part) => {
      const from = ((whole * count + part) * length) / hour
      const to = from + length / hour
      const busy = Math.max(0, Math.min(to, last) - Math.max(from, first))
      return busy + (to - from - busy) * 0.08
    })
    const sum = hours.reduce((sum, part) => sum + part)
    return hours.map(part => part / sum)
  })
}

/** Prices are known from the first of these times to the second. */
const firstDay = Date.UTC(2015, 0, 1) / day
const lastDay = Date.UTC(2041, 0, 1) / day
export const beginning = firstDay * day

/** A random walk that stays near the instrument's level, which itself has grown over the years. */
function walk({ level, volatility, kind }: Instrument, seed: number): Float64Array {
  const dice = new Dice(seed)
  const growth = kind === 'currency' ? 0 : volatility * 12
  const phase = dice.next() * 7
  const closes = new Float64Array(lastDay - firstDay + 1)
  let distance = 0
  for (let index = 0; index < closes.length; index++) {
    const time = (firstDay + index) * day
    const mood = 0.7 + 0.5 * Math.sin(index / 23 + phase) ** 2
    distance += dice.sway() * volatility * mood - distance * 0.05
    const yearsAgo = Math.max(0, Date.UTC(2025, 0, 1) - time) / year
    const wave = Math.sin(index / 58 + phase) * volatility * 6 * Math.min(1, yearsAgo)
    closes[index] = level * Math.exp(distance + wave - growth * yearsAgo ** 0.8)
  }
  return closes
}

/**
 * The course of one price. It is made from the large to the small: a day is cut into hours, those into minutes and
 * those into ticks, each time so that the parts together did what the whole did. So any moment can be asked at
 * little cost, and a bar's high is a price that was really paid within it.
 */
export class Path {
  private readonly seed: number
  private readonly closes: Float64Array
  /** For each length the parts that were made last: whoever walks along the path finds them again. */
  private readonly known: Array<{ whole: number; parts: Span[] }> = lengths.map(() => ({ whole: -1, parts: [] }))

  private readonly activities: number[][][]

  constructor(private readonly instrument: Instrument) {
    this.activities = lengths.map((_, depth) => activitiesOf(instrument.market, depth))
    this.seed = seedOf(instrument.code)
    this.closes = walk(instrument, this.seed)
  }

  /** The price of the tick in which the moment lies. */
  at(time: number): number {
    return this.part(finest, Math.floor(time / tick)).close
  }

  /** What happened from one tick up to, but not including, another; both are starts of ticks. */
  between(from: number, to: number): Span | undefined {
    let span: Span | undefined
    for (let time = from; time < to;) {
      const depth = lengths.findIndex(length => time % length === 0 && time + length <= to)
      span = join(span, this.part(depth, time / lengths[depth]))
      time += lengths[depth]
    }
    return span
  }

  private part(depth: number, index: number): Span {
    if (depth === 0) return this.day(index)
    const count = lengths[depth - 1] / lengths[depth]
    const whole = Math.floor(index / count)
    const known = this.known[depth]
    if (known.whole === whole) return known.parts[index - whole * count]
    const dice = new Dice(this.seed, depth, whole)
    const activities = this.activities[depth]
    const activity = activities[whole % activities.length]
    const parts = cut(this.part(depth - 1, whole), activity, dice, depth === finest)
    this.known[depth] = { whole, parts }
    return parts[index - whole * count]
  }

  private day(index: number): Span {
    const place = Math.min(Math.max(1, index - firstDay), this.closes.length - 1)
    const dice = new Dice(this.seed, index)
    const { volatility, turnover, market } = this.instrument
    // Some of a share's busy hours lie outside the regular ones.
    const seen = market ? 0.7 : 1
    const open = this.closes[place - 1]
    const close = this.closes[place]
    const moved = volatility && Math.abs(close / open - 1) / volatility
    return {
      open,
      close,
      high: Math.max(open, close) * (1 + volatility * 0.6 * dice.next()),
      low: Math.min(open, close) * (1 - volatility * 0.6 * dice.next()),
      volume: ((turnover * 1e6) / seen / close) * (0.5 + 0.5 * dice.next() + 0.4 * moved),
    }
  }
}
