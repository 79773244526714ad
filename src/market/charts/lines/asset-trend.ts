import { currencySign } from '@/lib/currencies'
import type { Bounds } from './shape'
import { enhanceTrendData, highTrendYAxis, tightTrendYAxis } from './trend'

export interface TrendManner {
  /** Bends the line only; every figure comes from the true amounts. */
  bend(amounts: number[]): number[]
  bounds(values: Bounds): Bounds
  /** The highest and the lowest amount, written beside their points. */
  mark(amount: number, coin: string, isFiat: boolean): string
}

const inWhole = (amount: number, coin: string) => `${Math.round(amount)}${coin}`

/** The large asset chart as the home tab and the assets tab show it. */
export const trendManners = {
  home: { bend: enhanceTrendData, bounds: tightTrendYAxis, mark: inWhole },
  wallet: {
    bend: amounts => amounts,
    bounds: highTrendYAxis,
    mark: (amount, coin, isFiat) => (isFiat ? currencySign(coin) + amount.toFixed(2) : inWhole(amount, coin)),
  },
} satisfies Record<string, TrendManner>

/** The first highest and the first lowest amount. */
export function findExtremes(amounts: number[]): { highest: number; lowest: number } {
  return { highest: amounts.indexOf(Math.max(...amounts)), lowest: amounts.indexOf(Math.min(...amounts)) }
}

/** At most two decimals and the coin right behind: 234.5USD */
export const pointAmount = (amount: number, coin: string): string => `${Number(amount.toFixed(2))}${coin || 'USDT'}`
