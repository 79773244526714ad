import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'

/**
 * What was in a box.
 * @told
 */
export interface BoxPrize {
  /** `STOCK`, `TRIAL`, `COMPENSATE`, `FEE`, `CASH`, `GOODS` or `BLINDBOX`. */
  prizeType: string
  marketType?: number
  /** May carry an amount and a unit, as `10 USDT`. */
  prizeName?: string
  /** A record with `amount` and `unit` or its JSON text, a number, or `10USDT`. */
  prizeValue?: unknown
  prizeDesc?: string
  maxHoldTime?: Figure
  extraInfo?: string | Record<string, unknown> | null
  /** The user's coupon for it. */
  userCouponId?: string | number
  /** It can be used until then. */
  limitTime?: number | string
}

export interface BoxDrawRecord extends BoxPrize {
  drawTime: number | string
}

declare module '@/api/operations' {
  interface Operations {
    getBoxProbability: {
      sends: { boxId: string }
      gives: { probabilityList: { prizeName: string; probShowPercent: string }[] }
    }
    /** An empty box has no prize. */
    drawBox: { sends: { userBoxId: string }; gives: ({ isEmptyPrize?: false } & BoxPrize) | { isEmptyPrize: true } }
    getUserBoxDrawRecordList: { sends: { pageNum: number; pageSize: number }; gives: PagedResult<BoxDrawRecord> }
  }
}
