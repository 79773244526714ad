/*
 * Describes a price point and merges the payload and answer types of two operations into the
 * `Operations` interface of the api module.
 */
import type { Seconds } from '@/lib/times'

export interface PricePoint {
  crateAt: Seconds
  price: number
}

interface Tradable {
  /** @told */
  isTradable?: string
}

declare module '@/api/operations' {
  interface Operations {
    /** The newest point comes first. */
    priceLine: {
      sends: { pageNum: number; fromCoin: string; toCoin: string; priceLineType: string }
      gives: PricePoint[]
    }
    existCoinPair: { sends: { coin0: string; coin1: string }; gives: Tradable | null }
  }
}
