import { moneyText, totalDecimals } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import type { Bounds } from './shape'
import { enhanceTrendData, highTrendYAxis, tightTrendYAxis } from './trend'

export interface TrendManner {
  /** Bends the line only; every figure comes from the true amounts. */
  bend(amounts: number[]): number[]
  bounds(values: Bounds): Bounds
}

/** What stands beside a point, as precise as a total: $36,182.30 or 0.0045 BTC. */
export const pointText = (amount: number, coin: string): string =>
  moneyText(coin, dec.round(amount, totalDecimals(coin)))

/** The large asset chart as the home tab and the assets tab show it. */
export const trendManners = {
  home: {
    bend: enhanceTrendData,
    bounds: tightTrendYAxis,
  },
  wallet: {
    bend: amounts => amounts,
    bounds: highTrendYAxis,
  },
} satisfies Record<string, TrendManner>

/** The first highest and the first lowest amount. */
export function findExtremes(amounts: number[]): { highest: number; lowest: number } {
  return { highest: amounts.indexOf(Math.max(...amounts)), lowest: amounts.indexOf(Math.min(...amounts)) }
}
