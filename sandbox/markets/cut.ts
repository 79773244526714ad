import type { Dice } from './dice.ts'
import type { Span } from './span.ts'

/**
 * Cuts a span into parts that lead from its open to its close, touch its high and its low, and share its volume.
 * There is one part for each share of the activity.
 */
export function cut(whole: Span, activity: number[], dice: Dice, areTicks: boolean): Span[] {
  const { high, low, volume } = whole
  // A random walk's range is about 1.6 times the usual distance between its ends.
  const strides = activity.map(share => ((high - low) / 1.6) * Math.sqrt(share))
  const points = walkThrough(whole, activity, strides, dice)

  // A tick has one price, so some tick must have the high itself; longer parts reach it on the way.
  if (areTicks) {
    points[extreme(points, 1)] = high
    points[extreme(points, -1)] = low
  }

  let volumes = 0
  const parts = strides.map((stride, index) => {
    const [from, to] = [points[index], points[index + 1]]
    const moved = stride && Math.abs(to - from) / stride
    // Who did not get far has wandered about instead.
    const wandered = areTicks ? 0 : stride * (Math.hypot(moved, 0.9 + 0.7 * dice.next()) - moved)
    const upwards = 0.3 + 0.4 * dice.next()
    const part = {
      open: from,
      high: Math.min(high, Math.max(from, to) + wandered * upwards),
      low: Math.max(low, Math.min(from, to) - wandered * (1 - upwards)),
      close: to,
      volume: activity[index] * (0.3 + dice.next() ** 2 + moved / 2),
    }
    volumes += part.volume
    return part
  })
  for (const part of parts) part.volume *= volume / volumes
  if (!areTicks) {
    parts.reduce((top, part) => (part.high > top.high ? part : top)).high = high
    parts.reduce((bottom, part) => (part.low < bottom.low ? part : bottom)).low = low
  }
  return parts
}

/** A random walk from open to close that uses most of the range between low and high. */
function walkThrough(
  { open, high, low, close }: Span,
  activity: number[],
  strides: number[],
  dice: Dice,
): Float64Array {
  const end = activity.length
  const points = new Float64Array(end + 1)
  for (let index = 0; index < end; index++) points[index + 1] = points[index] + dice.sway() * strides[index]
  const missing = close - open - points[end]
  let progress = 0
  for (let index = 1; index < end; index++) {
    progress += activity[index - 1]
    points[index] = fold(points[index] + open + missing * progress, low, high)
  }
  points[0] = open
  points[end] = close

  const [top, bottom] = open > close ? [open, close] : [close, open]
  const up = stretch(points[extreme(points, 1)] - top, high - top)
  const down = stretch(bottom - points[extreme(points, -1)], bottom - low)
  for (let index = 1; index < end; index++) {
    const point = points[index]
    if (point > top) points[index] = Math.min(high, top + (point - top) * up)
    if (point < bottom) points[index] = Math.max(low, bottom - (bottom - point) * down)
  }
  return points
}

/** What would go beyond a border turns back there. */
function fold(point: number, low: number, high: number): number {
  const turned = point > high ? 2 * high - point : point < low ? 2 * low - point : point
  return Math.min(high, Math.max(low, turned))
}

/** How much further a walk shall go; some of the room is left for the parts to move in. */
const stretch = (present: number, room: number) => (present > 0 ? Math.min(4, Math.max(1, (0.8 * room) / present)) : 1)

/** Where between its ends a walk comes highest (1) or lowest (-1). */
function extreme(points: Float64Array, direction: 1 | -1): number {
  let found = 1
  for (let index = 2; index < points.length - 1; index++) {
    if ((points[index] - points[found]) * direction > 0) found = index
  }
  return found
}
