import { t, type TextKey } from '@/i18n'
import { readWorth } from './effects'
import type { UserCoupon } from './records'

const scopes: Record<number, TextKey> = { 0: 'coupon.scopeBoth', 1: 'coupon.scopeCrypto', 2: 'coupon.scopeStock' }

/** Where a coupon can be used; one for shares names them. */
export function scopeText(coupon: Partial<UserCoupon>): string {
  if (coupon.type === 'STOCK') {
    const { market, symbol } = readWorth(coupon) ?? {}
    return `${market === 'HK' ? 'HK' : 'US'} ${symbol || '--'}`
  }
  const key = scopes[coupon.marketType ?? -1]
  return key ? t(key) : '--'
}
