/*
 * Translates the period numbers of screens into units and counts for the chart.
 */
import type { BarPeriod } from './engine'

/** Bar periods by the number under which screens know them. */
const periods: Record<number, BarPeriod | undefined> = {
  4: { unit: 'minute', count: 1 },
  5: { unit: 'minute', count: 5 },
  6: { unit: 'minute', count: 15 },
  7: { unit: 'minute', count: 30 },
  8: { unit: 'hour', count: 1 },
  12: { unit: 'hour', count: 4 },
  20004: { unit: 'hour', count: 4 },
  0: { unit: 'day', count: 1 },
  1: { unit: 'week', count: 1 },
  2: { unit: 'month', count: 1 },
  3: { unit: 'year', count: 1 },
}

/**
 * An unknown number gives 15 minutes. Zero is a known one, the day, so it must not be treated as
 * missing.
 */
export const barPeriod = (id: number): BarPeriod => periods[id] ?? { unit: 'minute', count: 15 }
