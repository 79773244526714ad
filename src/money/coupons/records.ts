import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Flag } from '@/store/records'

/**
 * What has to be done within a time before a coupon can be used.
 * @told
 */
export interface UnlockRule {
  /** 1 trade so much, 2 deposit so much, 3 invite so many. */
  unlockType?: number
  contractAmount?: Figure
  stockAmount?: Figure
  chargeGrowth?: Figure
  invited?: Figure
  /** What friends must have done to count, as `1,3`: 1 verification, 2 contracts, 3 stocks, 4 finance. */
  inviteCondition?: string
  /** 0 all of it, 1 any of it. */
  inviteConditionType?: number
  limitTimeStart?: number | string
  limitTimeEnd?: number | string
  /** There is nothing to do. */
  unlockNow?: Flag
  /** Replaces the usual explanation. */
  info?: string
}

/**
 * How far that has come.
 * @told
 */
export interface UnlockProgress {
  contract?: Figure
  stock?: Figure
  charge?: Figure
  invited?: Figure
}

/**
 * A reward that the user holds, such as trial funds.
 * @told
 */
export interface UserCoupon {
  id: number | string
  /** `TRIAL`, `COMPENSATE`, `STOCK`, `GOODS`, `FEE`, `CASH` or `BLINDBOX`. */
  type: string
  typeDesc?: string
  /** What it is worth; a record, or its JSON text. */
  extraInfo?: string | Record<string, unknown>
  /** 0 or nothing can be used, 1 in use, 2 used, 10 expired; older rows say so in words. */
  status?: number | string
  name: string
  info?: string
  /** More of the same, where the platform has it. */
  description?: string
  /** 0 everywhere, 1 contracts, 2 stocks. */
  marketType?: number
  /** What it was promised for has been done. */
  isUnlock?: Flag
  /** It can be used between the two; as text in the phone's time, or in milliseconds. */
  activeTime?: number | string
  /** @also expireTime, deadline */
  limitTime?: number | string
  /** When it was used, or an order took it. */
  useTime?: number | string
  /** What it is worth, where `extraInfo` doesn't say so. */
  amount?: Figure
  count?: Figure
  maxHoldTime?: Figure
  /** Of goods. */
  pic?: string
  /** Free shares in use: they lie in the position. Until then the order for them is open. */
  stockOpen?: Flag
  /** @also couponLimit */
  limit?: UnlockRule | null
  unlockProgress?: string | UnlockProgress | null
  /** What came of using it, such as a parcel's number; a record, or its JSON text. */
  useInfo?: string | Record<string, unknown> | null
  /** Of a blind box: its kind. */
  boxId?: number | string
}

/**
 * A blind box that the user hasn't opened.
 * @told
 */
export interface UserBlindBox {
  id: number | string
  boxId: number | string
  status?: number
  /** It can be opened until then. */
  limitTime?: number | string
  openTime?: number | string
  boxName?: string
  boxPic?: string
}

declare module '@/api/operations' {
  interface Operations {
    userCouponList: {
      sends: { status?: number; marketType?: number; isUnlock?: boolean; pageNum: number; pageSize: number }
      gives: PagedResult<UserCoupon>
    }
    getUserBoxList: { sends: { status?: number; pageNum: number; pageSize: number }; gives: PagedResult<UserBlindBox> }
  }
}
