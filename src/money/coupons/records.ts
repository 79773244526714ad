import type { PagedResult } from '@/api'
import type { Flag } from '@/store/records'

/** A reward that the user holds, such as trial funds. */
export interface UserCoupon {
  id: number | string
  /** `TRIAL`, `COMPENSATE`, `STOCK`, `GOODS`, `FEE`, `CASH` or `BLINDBOX`. */
  type: string
  typeDesc?: string
  /** What it is worth; a record, or its JSON text. */
  extraInfo?: string | Record<string, unknown>
  /** 0 can be used, 1 in use, 2 used, 10 expired. */
  status: number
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
  limitTime?: number | string
  /** When an order took it. */
  useTime?: number | string
}

declare module '@/api/operations' {
  interface Operations {
    userCouponList: {
      sends: { status?: number; marketType?: number; isUnlock?: boolean; pageNum: number; pageSize: number }
      gives: PagedResult<UserCoupon>
    }
  }
}
