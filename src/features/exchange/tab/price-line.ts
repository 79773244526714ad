import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { dayText, formatTimestamp } from '@/lib/times'
import { axisValues, type Bounds } from '@/market/charts/lines/shape'
import type { PriceLinePoint, PriceLineType } from './records'

/** How far back the line reaches, in the order in which that is offered. */
export const ranges: { value: PriceLineType; name: TextKey }[] = [
  { value: 'day', name: 'currencyExchange.time.24h' },
  { value: '1w', name: 'currencyExchange.time.1w' },
  { value: 'month', name: 'currencyExchange.time.1m' },
  { value: '6m', name: 'currencyExchange.time.6m' },
  { value: 'year', name: 'currencyExchange.time.1y' },
  { value: '5y', name: 'currencyExchange.time.5y' },
  { value: 'all', name: 'currencyExchange.time.all' },
]

/** Everything is priced in dollars, and the dollar itself in the coin that stands for it. */
export const unitOf = (coin: string): string => (coin === 'USD' ? 'USDT' : 'USD')

export interface LinePoint {
  /** In milliseconds. */
  time: number
  /** What one of the coin cost. */
  price: string
}

/** The line from the oldest point to the newest, without those of which no price is known. */
export function readLine(points: PriceLinePoint[], coin: string): LinePoint[] {
  return points
    .map(({ crateAt, baseCoin, price, oppositePrice }) => ({
      time: crateAt * 1000,
      price: dec.plain(baseCoin.toUpperCase() === coin ? price : oppositePrice) ?? '',
    }))
    .filter(({ price }) => dec.isPositive(price))
    .toSorted((a, b) => a.time - b.time)
}

/** When a point was, as precisely as its range tells it: 03-12 14:30 or 2026-03-12. */
export const timeText = (time: number, range: PriceLineType): string =>
  range === 'day' || range === '1w' ? formatTimestamp(time).slice(5, 16) : dayText(time)

/** From the first point to the last, so that the figure says what the line shows. */
export function changeOver(line: LinePoint[]): { amount: string; percent: string } | undefined {
  const [first, last] = [line[0], line.at(-1)]
  if (line.length < 2) return undefined
  const amount = dec.sub(last?.price, first?.price)
  const percent = dec.mul(dec.div(amount, first?.price), 100)
  return amount && percent ? { amount, percent } : undefined
}

/** Some room above and below the line, also when that is flat. */
export function roomAround(values: number[]): Bounds {
  const [min, max] = [Math.min(...values), Math.max(...values)]
  const room = (max - min) * 0.2 || Math.abs(min) * 0.01 || 1
  return { min: min - room, max: max + room }
}

const sizes = [
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
  [1, ''],
] as const

/** A value beside the chart, short, but with as many digits as tell it from its neighbours: 96.5K, 1.50K, 42. */
export function axisText(value: number, decimals = 0): string {
  const [size, letter] = sizes.find(([size]) => Math.abs(value) >= size) ?? [1, '']
  const figure = dec.round(dec.div(value, size), 6)
  return (dec.pad(figure, Math.max(decimals, leastDecimals(Math.abs(value), size))) ?? '--') + letter
}

function leastDecimals(value: number, size: number): number {
  if (size > 1e3) return 2
  if (size === 1e3) return value >= 1e5 ? 0 : value >= 1e4 ? 1 : 2
  return Number.isInteger(value) ? 0 : value < 1 ? 6 : 2
}

/** Writes all values beside a chart with the same number of decimals. */
export function axisWriter(bounds: Bounds): (value: number) => string {
  const lengths = axisValues(bounds).map(value => /\.(\d+)/.exec(axisText(value))?.[1]?.length ?? 0)
  return value => axisText(value, Math.max(...lengths))
}

/** The platform tells when a price has risen to a level (1) or fallen to it (2). */
export const alertTypeOf = (target: Figure, price: Figure): 1 | 2 => (dec.compare(target, price) === -1 ? 2 : 1)
