import { t, type TextKey } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { UserCoupon } from './records'
import { readRecord } from '@/lib/values'

/** What a coupon is worth on an order or a position. */
export interface CouponWorth {
  /** Trial funds, or the most that is given back. */
  amount?: Figure
  /** Shares that are given, and of which stock. */
  count?: number
  market?: string
  symbol?: string
  /** So many minutes a position with it stays open at most. */
  maxHoldTime?: Figure
  /** 1 the whole loss, 2 a share of it. */
  compensateType?: number
  /** Whole percents. */
  percent?: Figure
  compensateStatus?: 'init' | 'used' | 'reback'
  compensationAmount?: Figure
  /** What a share cost in dollars when it was given. */
  price?: Figure
  /** So many percent of the fees come back for so many minutes, of at most `feeAmount`. */
  feeRate?: Figure
  period?: Figure
  feeAmount?: Figure
  /** Of its amount, where that isn't in dollars. */
  unit?: string
  /** The coin that is paid out. */
  asset?: string
  currency?: string
}

type Coupon = Partial<Pick<UserCoupon, 'type' | 'typeDesc' | 'extraInfo'>>

/** Each coupon is read by itself: one that can't be read takes nothing else with it. */
export const readWorth = (coupon: Coupon | null | undefined): CouponWorth | undefined => readRecord(coupon?.extraInfo)

const kinds: Record<string, TextKey> = {
  TRIAL: 'us.trialFunds',
  COMPENSATE: 'us.compensate',
  FEE: 'us.feeRebateCoupon',
  STOCK: 'us.stockGift',
}

/** The name of the coupon's kind; nothing without a coupon. */
export function couponKind(coupon: Coupon | null | undefined): string | undefined {
  if (!coupon) return undefined
  const key = kinds[coupon.type ?? '']
  return key ? t(key) : '--'
}

interface Use {
  currency: string
  /** So much of the currency is one of the dollars in which coupons are told; one when absent. */
  rate?: Figure
  /** The order was cancelled, so the coupon is the user's again. */
  wasCancelled?: boolean
  /** A purchase only has the promise; what was given back is known after the sale. */
  isOver?: boolean
  wasLiquidated?: boolean
}

function terms({ compensateType, amount, percent }: CouponWorth, { currency, rate = 1 }: Use): string | undefined {
  const most = `${amountText(dec.mul(amount || 0, rate))} ${currency}`
  if (Number(compensateType) === 1) return `${t('coupon.fullCompensation')} ${most}`
  if (Number(compensateType) !== 2) return undefined
  return `${t('coupon.partialCompensation')} ${percent || 0}%, ${t('coupon.maximum')} ${most}`
}

/** What a coupon against losses promises or has given back; nothing for other coupons. */
export function compensationText(coupon: Coupon | null | undefined, use: Use): string | undefined {
  const worth = coupon?.type === 'COMPENSATE' ? readWorth(coupon) : undefined
  if (!worth) return undefined
  const { compensateStatus: status, compensationAmount } = worth
  const given = () =>
    `${t('coupon.compensated')} ${fixedText(dec.mul(compensationAmount || 0, use.rate ?? 1))} ${use.currency}`
  if (use.wasCancelled || status === 'reback') return t('coupon.refunded')
  if (use.wasLiquidated && dec.isPositive(compensationAmount)) return given()
  return status === 'used' && use.isOver ? given() : terms(worth, use)
}

/** The user's own loss, once the coupon has borne its part. */
export function ownLoss(loss: Figure, coupon: Coupon | null | undefined): string | undefined {
  const size = dec.compare(loss, 0) === -1 ? dec.sub(0, loss) : '0'
  if (coupon?.type === 'TRIAL') return '0'
  const worth = coupon?.type === 'COMPENSATE' ? readWorth(coupon) : undefined
  return dec.max(dec.sub(size, worth?.compensationAmount || 0), 0)
}
