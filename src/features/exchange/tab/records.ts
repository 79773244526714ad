import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Frequency } from '@/money/quotes/records'

/** An order that stays: one that repeats, or one that waits for its price. */
export interface RepeatTask {
  taskId: string
  /** "fixprice" waits for its price. */
  type: string
  side: 'buy' | 'sell'
  baseCoin: string
  targetCoin: string
  /** What is paid each time: of the target coin to buy, of the base coin to sell. */
  amount: Figure
  rept: Frequency
  /** What one base coin shall cost, for "fixprice". */
  price?: Figure
  /** 0 while it runs. */
  enabled: 0 | 1
  /** What it has paid so far. */
  executedAmount?: Figure
}

/** How the platform's older versions name the same. */
export interface OldRepeatTask {
  id?: string | number
  orderId?: string | number
  taskNo?: string | number
  frequency?: Frequency
  freq?: Frequency
  filledAmount?: Figure
}

type TaskKey = Pick<RepeatTask, 'taskId' | 'type'>

/** A point of a price line. */
export interface PriceLinePoint {
  /** In seconds since 1970. */
  crateAt: number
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
      gives: PagedResult<RepeatTask>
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
