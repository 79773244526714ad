import { Dice, seedOf } from './dice.ts'
import type { Instrument } from './instruments.ts'

/** What happened to a price over some time. */
export interface Span {
  open: number
  high: number
  low: number
  close: number
  /** Units that changed hands. */
  volume: number
}

export const tick = 500
export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour
const year = 365 * day

/** Each length is cut into a whole number of the next. */
const lengths = [day, 4 * hour, hour, 30 * minute, 15 * minute, 5 * minute, minute, tick]
const finest = lengths.length - 1

/** Prices are known from the first of these times to the second. */
const firstDay = Date.UTC(2015, 0, 1) / day
const lastDay = Date.UTC(2041, 0, 1) / day
export const beginning = firstDay * day

export function join(before: Span | undefined, after: Span): Span {
  if (!before) return after
  return {
    open: before.open,
    high: Math.max(before.high, after.high),
    low: Math.min(before.low, after.low),
    close: after.close,
    volume: before.volume + after.volume,
  }
}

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

  constructor(private readonly instrument: Instrument) {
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
    const parts = cut(this.part(depth - 1, whole), count, dice, depth === finest)
    this.known[depth] = { whole, parts }
    return parts[index - whole * count]
  }

  private day(index: number): Span {
    const place = Math.min(Math.max(1, index - firstDay), this.closes.length - 1)
    const dice = new Dice(this.seed, index)
    const { volatility, turnover } = this.instrument
    const open = this.closes[place - 1]
    const close = this.closes[place]
    const moved = volatility && Math.abs(close / open - 1) / volatility
    return {
      open,
      close,
      high: Math.max(open, close) * (1 + volatility * 0.6 * dice.next()),
      low: Math.min(open, close) * (1 - volatility * 0.6 * dice.next()),
      volume: ((turnover * 1e6) / close) * (0.5 + 0.5 * dice.next() + 0.4 * moved),
    }
  }
}

/** Parts that lead from the whole's open to its close, touch its high and its low, and share its volume. */
function cut(whole: Span, count: number, dice: Dice, areTicks: boolean): Span[] {
  const { open, high, low, close, volume } = whole
  const stride = (high - low) / 1.6 / Math.sqrt(count)
  const points = new Float64Array(count + 1)
  for (let index = 1; index <= count; index++) points[index] = points[index - 1] + dice.sway() * stride
  const slope = (close - open - points[count]) / count
  for (let index = 0; index < count; index++) {
    const point = open + points[index] + slope * index
    const folded = point > high ? 2 * high - point : point < low ? 2 * low - point : point
    points[index] = Math.min(high, Math.max(low, folded))
  }
  points[count] = close

  // A tick has one price, so some tick must have the high itself; longer parts can reach it within.
  if (areTicks) {
    points[extreme(points, 1)] = high
    points[extreme(points, -1)] = low
  }

  const parts: Span[] = []
  let weights = 0
  for (let index = 0; index < count; index++) {
    const from = points[index]
    const to = points[index + 1]
    const reach = areTicks ? 0 : stride * 0.8
    const weight = 0.2 + dice.next() ** 3 + (stride && Math.abs(to - from) / stride)
    weights += weight
    parts.push({
      open: from,
      high: Math.min(high, Math.max(from, to) + dice.next() * reach),
      low: Math.max(low, Math.min(from, to) - dice.next() * reach),
      close: to,
      volume: weight,
    })
  }
  for (const part of parts) part.volume *= volume / weights
  if (!areTicks) {
    parts.reduce((top, part) => (part.high > top.high ? part : top)).high = high
    parts.reduce((bottom, part) => (part.low < bottom.low ? part : bottom)).low = low
  }
  return parts
}

/** Where between its ends a walk comes highest (1) or lowest (-1). */
function extreme(points: Float64Array, direction: 1 | -1): number {
  let found = 1
  for (let index = 2; index < points.length - 1; index++) {
    if ((points[index] - points[found]) * direction > 0) found = index
  }
  return found
}
