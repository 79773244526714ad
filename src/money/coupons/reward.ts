import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { readRecord } from '@/lib/values'
import { type CouponWorth, readWorth } from './effects'
import type { UnlockProgress, UnlockRule, UserBlindBox, UserCoupon } from './records'
import { readCouponTime } from './times'

export type RewardKind = 'TRIAL' | 'COMPENSATE' | 'STOCK' | 'GOODS' | 'FEE' | 'CASH' | 'BLINDBOX'

export type RewardState = 'free' | 'inUse' | 'used' | 'expired'

/** What came of using a coupon. */
export interface CouponUse {
  /** Of goods: where they go, and the parcel's number. */
  address?: string
  expressCode?: string
  /** Of a fee rebate: how many dollars can still come back. */
  remain?: Figure
}

/** One thing that the user holds and can use once. */
export interface Reward {
  id: string
  kind: RewardKind
  /** Nothing when the platform says something that this version doesn't know: then nothing can be done with it. */
  state?: RewardState
  name: string
  text: string
  picture: string
  /** Money in dollars or the coin paid out; of free shares, how many. */
  amount?: string
  pieces: number
  holdMinutes: number
  /** 0 everywhere, 1 contracts, 2 stocks. */
  marketType: number
  isUnlocked: boolean
  /** Free shares lie in the position; until then their order is open. */
  isFilled: boolean
  from?: number
  until?: number
  usedAt?: number
  worth: CouponWorth
  use: CouponUse
  rule?: UnlockRule
  progress?: UnlockProgress
  /** Of a blind box: its kind. */
  boxId?: string
}

const kinds: Record<string, RewardKind | undefined> = {
  TRIAL: 'TRIAL',
  COMPENSATE: 'COMPENSATE',
  COMPENSATION: 'COMPENSATE',
  STOCK: 'STOCK',
  GOODS: 'GOODS',
  FEE: 'FEE',
  FEE_CASHBACK: 'FEE',
  CASH: 'CASH',
  BLINDBOX: 'BLINDBOX',
}

const states: Record<string, RewardState | undefined> = {
  0: 'free',
  1: 'inUse',
  2: 'used',
  10: 'expired',
  unused: 'free',
  using: 'inUse',
  used: 'used',
  expired: 'expired',
}

/** The keys of their names. */
export const rewardNames: Record<RewardKind, TextKey> = {
  TRIAL: 'coupon.trialCoupon',
  COMPENSATE: 'coupon.compensateCoupon',
  STOCK: 'coupon.stockCoupon',
  GOODS: 'coupon.goodsCoupon',
  FEE: 'coupon.feeCoupon',
  CASH: 'coupon.cashCoupon',
  BLINDBOX: 'reward.blindbox',
}

/** Nothing for a kind that this version doesn't know. */
export const rewardKind = (type: unknown): RewardKind | undefined => kinds[String(type)]

function isUnlocked({ isUnlock, limit }: UserCoupon, kind: RewardKind): boolean {
  if (kind === 'CASH') return true
  return isUnlock === undefined ? !limit || Boolean(limit.unlockNow) : isUnlock
}

/** Each coupon is read by itself; what can't be read of it is unknown. */
export function readReward(row: UserCoupon): Reward {
  const kind = rewardKind(row.type) ?? 'TRIAL'
  const worth = readWorth(row) ?? {}
  const pieces = Number(worth.count ?? row.count)
  return {
    id: String(row.id),
    kind,
    state: states[String(row.status ?? 0)],
    name: row.name || '',
    text: row.info || row.description || '',
    picture: row.pic || '',
    amount: dec.plain(worth.amount ?? row.amount ?? worth.count ?? row.count),
    pieces: pieces > 0 ? pieces : 1,
    holdMinutes: Math.max(0, Number(worth.maxHoldTime ?? row.maxHoldTime) || 0),
    marketType: Number(row.marketType ?? 0),
    isUnlocked: isUnlocked(row, kind),
    isFilled: Boolean(row.stockOpen),
    from: readCouponTime(row.activeTime),
    until: readCouponTime(row.limitTime),
    usedAt: readCouponTime(row.useTime),
    worth,
    use: readRecord(row.useInfo) ?? {},
    rule: row.limit ?? undefined,
    progress: readRecord(row.unlockProgress),
    boxId: row.boxId === undefined ? undefined : String(row.boxId),
  }
}

/** What had to be done for it can only be done within a time; after that it never unlocks. */
export function asOf(reward: Reward, now: number): Reward {
  const end = readCouponTime(reward.rule?.limitTimeEnd)
  const isLost = reward.state === 'free' && !reward.isUnlocked && end !== undefined && end <= now
  return isLost ? { ...reward, state: 'expired' } : reward
}

export const readBox = ({ id, boxId, status = 0, limitTime, boxName = '', boxPic }: UserBlindBox): Reward =>
  readReward({ id, boxId, status, limitTime, type: 'BLINDBOX', name: boxName, pic: boxPic, isUnlock: true })
