export interface Bounds {
  min: number
  max: number
}

/** Coordinates in a box of 100 by 100 that stretches over the chart, from its upper left corner. */
export interface Place {
  x: number
  y: number
}

export const boundsOf = (values: number[]): Bounds => ({ min: Math.min(...values), max: Math.max(...values) })

export function placeOf(values: number[], { min, max }: Bounds, index: number): Place {
  return {
    x: values.length > 1 ? (index / (values.length - 1)) * 100 : 50,
    y: max > min ? ((max - (values[index] ?? min)) / (max - min)) * 100 : 50,
  }
}

/** Some round values within the bounds, for an axis beside the line. */
export function axisValues({ min, max }: Bounds): number[] {
  const least = (max - min) / 5.5
  if (!(least > 0)) return Number.isFinite(min) ? [min] : []
  const size = 10 ** Math.floor(Math.log10(least))
  const step = size * ([1, 2, 5].find(times => times * size >= least) ?? 10)
  const first = Math.ceil(min / step - 1e-9)
  const count = Math.floor(max / step + 1e-9) - first + 1
  return Array.from({ length: count }, (_, index) => Number(((first + index) * step).toPrecision(12)))
}

export const nearestIndex = (count: number, share: number): number =>
  Math.min(Math.max(Math.round(share * (count - 1)), 0), count - 1)

const text = (...numbers: number[]) => numbers.map(number => Number(number.toFixed(2))).join(' ')

/** A line through all values. A smooth one never rises above or falls below its neighbours. */
export function linePath(values: number[], bounds: Bounds, smooth = false): string {
  const places = values.map((_, index) => placeOf(values, bounds, index))
  const [first] = places
  if (!first) return ''
  const rise = (index: number) => (places[index + 1]?.y ?? 0) - (places[index]?.y ?? 0)
  const slope = (index: number) => {
    if (index === 0 || index === places.length - 1) return 0
    const [before, after] = [rise(index - 1), rise(index)]
    return before * after > 0 ? (2 * before * after) / (before + after) : 0
  }
  const steps = places.slice(1).map(({ x, y }, index) => {
    if (!smooth) return `L${text(x, y)}`
    const from = places[index] ?? first
    const third = (x - from.x) / 3
    return `C${text(from.x + third, from.y + slope(index) / 3, x - third, y - slope(index + 1) / 3, x, y)}`
  })
  return `M${text(first.x, first.y)}${steps.join('')}`
}

/** The same line, closed along the bottom. */
export const areaPath = (line: string, values: number[]): string => (values.length > 1 ? `${line}L100 100L0 100Z` : '')
