import type { AxisCreateTicksCallback, AxisTick } from 'klinecharts'
import type { Figure } from '@/lib/decimal'
import { plainText } from '@/lib/numbers'
import type { MinuteAxis } from './engine'

/** Round values inside a range, at most as many as asked for. */
export function roundValues(from: number, to: number, most: number): number[] {
  const rough = (to - from) / most
  if (!(rough > 0)) return []
  const power = 10 ** Math.floor(Math.log10(rough))
  const step = power * ([1, 2, 2.5, 5, 10].find(factor => factor * power >= rough) ?? 10)
  const first = Math.ceil(from / step)
  return Array.from({ length: Math.floor(to / step) - first + 1 }, (_, at) => (first + at) * step)
}

const halfLabel = 9

/** Where the label of the last price stands: at the edge, but whole, when the price is out of view. */
export const labelPlace = (place: number, height: number, scale: number): number =>
  Math.min(Math.max(place, halfLabel * scale), height - halfLabel * scale)

/** Prices beside the chart, none of them cut off at its upper or lower edge or by the label of the last price. */
export const priceTicks =
  (decimals: number, scale: number, lastPrice: () => number | undefined): AxisCreateTicksCallback =>
  ({ range: { from, to }, bounding: { height } }) => {
    const place = (value: number) => (1 - (value - from) / (to - from)) * height
    const last = lastPrice()
    const label = last === undefined ? Infinity : labelPlace(place(last), height, scale)
    return roundValues(from, to, height / (30 * scale))
      .map(value => ({ value, coord: place(value), text: value.toFixed(decimals) }))
      .filter(({ coord }) => coord > 8 * scale && coord < height - 8 * scale && Math.abs(coord - label) > 16 * scale)
  }

/** Times whose text would be cut off at an edge are left out. */
export const insideEdges = (ticks: AxisTick[], width: number, edge: number): AxisTick[] =>
  ticks.filter(({ coord }) => coord > edge && coord < width - edge)

/** The times of a session; the first and the last one are moved in from the edges. */
export const sessionTicks = ({ ticks, minutes }: MinuteAxis, width: number, edge: number): AxisTick[] =>
  ticks.map(({ minute, label }) => ({
    coord: Math.min(Math.max((minute / minutes) * width, edge), width - edge),
    value: label,
    text: label,
  }))

interface SpacingLimits {
  without: number
  most: number
  /** Prices of four digits above this one need more room than the rule gives. */
  fourDigitsAbove?: number
}

/** The width of a price on the axis: it grows with the number of digits. */
export function calculateRightSpacing(price: Figure, { without, most, fourDigitsAbove }: SpacingLimits): number {
  const size = Math.abs(Number(price))
  if (!size) return without
  const digits = plainText(price).replace(/[-.]/g, '').length
  if (fourDigitsAbove !== undefined && digits === 4 && size > fourDigitsAbove) return 32
  return Math.min(Math.max(8 + 6 * (digits - 1), 20), most)
}
