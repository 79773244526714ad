import type { Frequency } from '@/money/quotes/records'
import type { NavTarget } from '@/router/router'

export type Side = 'buy' | 'sell'

/** At the price of the moment, at one that the user names, or again and again. */
export type PriceMode = 'realtime' | 'custom' | 'recurring'

interface Trade {
  coin: string
  side: Side
  mode: PriceMode
  /** A price that was already chosen, for "custom". */
  target?: string
  /** For "recurring", when it was already chosen. */
  frequency?: Frequency
  /** What is shown until the page has a price of its own. */
  lastPrice?: string
}

/** The page on which the trade is made, with what was chosen here. */
export const tradePage = ({ coin, side, mode, target, frequency, lastPrice }: Trade): NavTarget => ({
  path: `/pages/project/currencyExchange/${side}`,
  query: {
    symbol: coin,
    action: side,
    priceMode: mode,
    targetPrice: target,
    frequency,
    lastKnownPrice: lastPrice,
  },
})
