import { dec, type Figure } from '@/lib/decimal'
import type { Side } from '@/market/contracts/records'
import type { StockDepth } from '@/market/stocks/records'

/** Which level of the order book a limit follows: the first or fifth, of the other side or of the order's own. */
export type BestPrice = 'bestPriceOpposite1' | 'bestPriceOpposite5' | 'bestPriceSame1' | 'bestPriceSame5'

export interface Levels {
  /** Only one that fits the price. */
  book?: StockDepth
  /** Told apart from the book, and the latest price, which they must be near to. */
  bestBid?: Figure
  bestAsk?: Figure
  price?: Figure
}

const isNear = (level: Figure, price: Figure) =>
  dec.isPositive(level) &&
  (!dec.isPositive(price) ||
    (dec.isAtLeast(level, dec.mul(price, '0.99')) && dec.isAtLeast(dec.mul(price, '1.01'), level)))

/** A limit from the order book; nothing when what is known can't be trusted. A short side gives its best level. */
export function pickLevel(wanted: BestPrice, side: Side, levels: Levels, decimals: number): string | undefined {
  const takesAsk = wanted.includes('Opposite') === (side === 'BUY')
  const rows = takesAsk ? levels.book?.asks : levels.book?.bids
  const best = takesAsk ? levels.bestAsk : levels.bestBid
  const level = (wanted.endsWith('5') && rows?.[4]) || rows?.[0]
  const price = level?.price ?? (isNear(best, levels.price) ? best : undefined)
  return dec.isPositive(price) ? dec.pad(dec.round(price, decimals), decimals) : undefined
}
