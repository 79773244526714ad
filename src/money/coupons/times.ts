import { t } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import { getmonthday } from '@/lib/times'
import { readWorth } from './effects'
import type { UserCoupon } from './records'

/** The platform sends times of coupons as text in the phone's time, in seconds or in milliseconds. */
export function readCouponTime(value: Figure): number | undefined {
  const number = Number(value)
  if (number > 0) return number < 1e12 ? number * 1000 : number
  const moment = Date.parse(String(value ?? '').replace(' ', 'T'))
  return Number.isNaN(moment) ? undefined : moment
}

/** `01/05 13:04 - 01/31 23:59` */
export function validityText({ activeTime, limitTime }: { activeTime?: Figure; limitTime?: Figure }): string {
  const times = [activeTime, limitTime].map(readCouponTime)
  return times.includes(undefined) ? '--' : times.map(time => getmonthday(time).slice(0, -3)).join(' - ')
}

/** When a coupon that is in use counts: its own time, or as long as a position may be held since it was used. */
export function usedTimeText({ activeTime, limitTime, useTime, ...coupon }: Partial<UserCoupon>): string {
  const text = validityText({ activeTime, limitTime })
  const used = readCouponTime(useTime)
  const minutes = Number(readWorth(coupon)?.maxHoldTime)
  if (text !== '--' || !used || !(minutes > 0)) return text
  return validityText({ activeTime: used, limitTime: used + minutes * 60_000 })
}

/** How long a position may be held. */
export function holdTimeText(minutes: number): string {
  const seconds = Math.floor(minutes * 60)
  if (!(seconds > 0)) return '--'
  const parts = [
    [Math.floor(seconds / 3600), t('coupon.unit.hour')],
    [Math.floor(seconds / 60) % 60, t('coupon.unit.minute')],
    [seconds % 60, t('coupon.unit.second')],
  ]
  return parts.flatMap(([count, unit]) => (count ? `${count} ${unit}` : [])).join(' ')
}
