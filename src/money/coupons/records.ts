import type { PagedResult } from '@/api'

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
}

declare module '@/api/operations' {
  interface Operations {
    userCouponList: {
      sends: { status?: number; pageNum: number; pageSize: number }
      gives: PagedResult<UserCoupon>
    }
  }
}
