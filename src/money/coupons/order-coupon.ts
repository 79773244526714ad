import { dec } from '@/lib/decimal'
import { toBoolean } from '@/lib/values'
import { readWorth } from './effects'
import type { UserCoupon } from './records'
import { readCouponTime } from './times'

/** Where an order is given: contracts, or stocks. */
export type CouponMarket = 'contract' | 'us'

export const marketTypes: Record<CouponMarket, number> = { contract: 1, us: 2 }

/** Trial funds, or money back after a loss. */
export type OrderCouponType = 'TRIAL' | 'COMPENSATE'

/** A coupon that an order can carry. */
export interface OrderCoupon extends UserCoupon {
  id: string
  type: OrderCouponType
  /** In dollars: the trial funds, or the most that is given back. */
  amount: string
  /** So many minutes a position with trial funds stays open at most. */
  holdMinutes: number
  /** 0 everywhere, 1 contracts, 2 stocks. */
  marketType: number
}

const types: Record<string, OrderCouponType> = {
  TRIAL: 'TRIAL',
  COMPENSATE: 'COMPENSATE',
  COMPENSATION: 'COMPENSATE',
}

/** Each coupon is read by itself. Nothing for one that an order in this market can't carry now. */
export function readOrderCoupon(row: UserCoupon, market: CouponMarket, now: number): OrderCoupon | undefined {
  const type = types[row.type]
  const marketType = Number(row.marketType ?? 0)
  const serves = marketType === 0 || marketType === marketTypes[market]
  const isOver = (readCouponTime(row.limitTime) ?? Infinity) <= now
  if (!type || !serves || isOver || row.status !== 0 || !toBoolean(row.isUnlock, false)) return undefined
  const worth = readWorth(row)
  return {
    ...row,
    id: String(row.id),
    type,
    marketType,
    amount: dec.max(worth?.amount, 0) ?? '0',
    holdMinutes: Math.max(0, Number(worth?.maxHoldTime) || 0),
  }
}
