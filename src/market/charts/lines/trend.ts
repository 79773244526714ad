import type { Bounds } from './shape'

type Amount = number | string | null | undefined

/** A nearly flat series gets a gentle wave, so that a small line looks alive. Only for drawing, never for figures. */
export function enhanceTrendData(values: Amount[]): number[] {
  const numbers = values.map(value => (value == null ? 0 : Number(value)))
  if (numbers.length < 2) return numbers
  const mean = Math.abs(numbers.reduce((sum, value) => sum + value, 0) / numbers.length)
  const range = Math.max(...numbers) - Math.min(...numbers)
  if (!(range < Math.max(0.005 * mean, 0.01))) return numbers
  const height = Math.max(0.01 * mean, 0.1)
  return numbers.map((value, index) => {
    const x = index / (numbers.length - 1)
    return value + height * (Math.sin(3.2 * Math.PI * x) + 0.3 * Math.sin(7.4 * Math.PI * x + 0.7))
  })
}

/** Bounds that lie closely around the values. */
export function tightTrendYAxis({ min, max }: Bounds): Bounds {
  if (min === 0 && max === 0) return { min: -10, max: 10 }
  if (min === max) return { min: min - 0.02 * Math.abs(min) - 1, max: max + 0.02 * Math.abs(max) + 1 }
  const margin = 0.15 * (max - min)
  return { min: min - margin, max: max + margin }
}

/** Bounds that end at the highest value. */
export const highTrendYAxis = ({ min, max }: Bounds): Bounds => ({
  min: min === 0 ? -10 : min * (min < 0 ? 1.02 : 0.98),
  max,
})

/** On which side of its point a label has room. */
export function labelSide(index: number, count: number): 'left' | 'centre' | 'right' {
  const edge = Math.ceil(count / 8)
  if (index < edge) return 'left'
  return index > count - edge ? 'right' : 'centre'
}
