import { dec } from '@/lib/decimal'
import type { UserCoupon } from './records'
import { readReward, rewardKind } from './reward'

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

const isForOrders = (type: unknown): type is OrderCouponType => type === 'TRIAL' || type === 'COMPENSATE'

/** Free shares, which no order carries. */
export function isGift(row: UserCoupon, now: number): boolean {
  const { kind, state, isUnlocked, until = Infinity } = readReward(row)
  return kind === 'STOCK' && state === 'free' && isUnlocked && until > now
}

/** Each coupon is read by itself. Nothing for one that an order in this market can't carry now. */
export function readOrderCoupon(row: UserCoupon, market: CouponMarket, now: number): OrderCoupon | undefined {
  const type = rewardKind(row.type)
  const { id, state, isUnlocked, marketType, until = Infinity, amount, holdMinutes } = readReward(row)
  const serves = marketType === 0 || marketType === marketTypes[market]
  if (!isForOrders(type) || !serves || until <= now || state !== 'free' || !isUnlocked) return undefined
  return { ...row, id, type, marketType, amount: dec.max(amount, 0) ?? '0', holdMinutes }
}
