import { t } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import { getmonthday } from '@/lib/times'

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

/** How long a position may be held; the last minute counts in part. */
export function holdTimeText(minutes: number): string {
  if (!(minutes > 0)) return '--'
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60]
  const parts = [hours && `${hours} ${t('coupon.unit.hour')}`, rest && `${rest} ${t('coupon.unit.minute')}`]
  return parts.filter(Boolean).join(' ')
}
