import { t } from '@/i18n'
import { pad } from '@/lib/times'
import type { GrantedCoupon } from './records'

/** The number and its currency, whole: "1,000 USD" is a thousand dollars. */
export function readAmount({ amount = '', couponName = '' }: GrantedCoupon): { value: string; unit: string } {
  const [, value, unit] = /(\d[\d,]*(?:\.\d+)?)\s*(USDT)?/.exec(amount) ?? []
  if (!value) return { value: amount, unit: '' }
  return { value, unit: unit ?? (couponName.includes('合约') ? 'USDT' : 'USD') }
}

/** What the coupon is, in the app's words where it has some. */
export function readKind({ couponType = '', couponName = '' }: GrantedCoupon): string {
  if (couponType === '体验金券') return t('activity.gift.trial')
  return couponType === '包赔券' ? t('activity.gift.cover') : couponType || couponName
}

/** Where a coupon can be used. */
export function marketOf({ couponName = '' }: GrantedCoupon): 'us' | 'trade' | undefined {
  if (couponName.includes('股票')) return 'us'
  return couponName.includes('合约') ? 'trade' : undefined
}

function momentText(time: number): string {
  const date = new Date(time)
  const [month, day] = [date.getMonth() + 1, date.getDate()].map(pad)
  return `${month}/${day} ${pad(date.getHours())}:${pad(date.getMinutes())}`
}

/** From when until when it can be used; empty when the platform doesn't say. */
export const validityOf = ({ startTime, endTime }: GrantedCoupon): string =>
  startTime && endTime ? `${momentText(startTime)} — ${momentText(endTime)}` : ''
