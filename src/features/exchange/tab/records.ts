import type { CountedPage } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'
import type { Frequency } from '@/money/quotes/records'

/** An order that stays: one that repeats, or one that waits for its price. */
export interface RepeatTask {
  /** @also id, orderId, taskNo */
  taskId: string
  /** "fixprice" waits for its price. */
  type: string
  /** In small letters or capitals; whatever isn't "sell" is a purchase. */
  side: string
  baseCoin: string
  targetCoin: string
  /** What is paid each time: of the target coin to buy, of the base coin to sell. */
  amount: Figure
  /** @also frequency, freq */
  rept: Frequency
  /**
   * What one base coin shall cost, for "fixprice".
   * @told
   */
  price?: Figure
  /** 0 while it runs. */
  enabled: number
  /**
   * What it has paid so far.
   * @also filledAmount
   * @told
   */
  executedAmount?: Figure
}

interface TaskKey {
  taskId: string
  type: string
}

/** A point of a price line. */
export interface PriceLinePoint {
  crateAt: Seconds
  /** What one base coin cost in the target coin. */
  price: Figure
  /** What one target coin cost in the base coin. */
  oppositePrice: Figure
  baseCoin: string
  targetCoin: string
}

export type PriceLineType = 'day' | '1w' | 'month' | '6m' | 'year' | '5y' | 'all'

declare module '@/api/operations' {
  interface Operations {
    getRepeatTask: {
      sends: { pageNum: number; pageSize: number }
      gives: CountedPage<RepeatTask>
    }
    enableRepeatTask: { sends: TaskKey; gives: null }
    disableRepeatTask: { sends: TaskKey; gives: null }
    deleteRepeatTask: { sends: TaskKey; gives: null }
    /** The newest point comes first. */
    getPriceLine: {
      sends: { instrument: string; fromCoin: string; toCoin: string; priceLineType: PriceLineType }
      gives: PriceLinePoint[]
    }
  }
}
