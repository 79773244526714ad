import { currencySign, isCurrency, totalDecimals } from '@/lib/currencies'
import type { Bounds } from './shape'
import { enhanceTrendData, highTrendYAxis, tightTrendYAxis } from './trend'

export interface TrendManner {
  /** Bends the line only; every figure comes from the true amounts. */
  bend(amounts: number[]): number[]
  bounds(values: Bounds): Bounds
  /** The highest and the lowest amount, written beside their points. */
  mark(amount: number, coin: string): string
}

/** At most as many decimals as a total has, and the coin right behind: 234.5USD or 0.0045BTC. */
export const pointAmount = (amount: number, coin: string): string =>
  `${Number(amount.toFixed(totalDecimals(coin)))}${coin || 'USDT'}`

/** The large asset chart as the home tab and the assets tab show it. */
export const trendManners = {
  home: {
    bend: enhanceTrendData,
    bounds: tightTrendYAxis,
    mark: (amount, coin) => (isCurrency(coin) ? `${Math.round(amount)}${coin}` : pointAmount(amount, coin)),
  },
  wallet: {
    bend: amounts => amounts,
    bounds: highTrendYAxis,
    mark: (amount, coin) => (isCurrency(coin) ? currencySign(coin) + amount.toFixed(2) : pointAmount(amount, coin)),
  },
} satisfies Record<string, TrendManner>

/** The first highest and the first lowest amount. */
export function findExtremes(amounts: number[]): { highest: number; lowest: number } {
  return { highest: amounts.indexOf(Math.max(...amounts)), lowest: amounts.indexOf(Math.min(...amounts)) }
}
