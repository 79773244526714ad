import { serverTimeZone } from '@/config'
import { t } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import { getmonthday } from '@/lib/times'
import { readWorth } from './effects'
import type { UserCoupon } from './records'

/** The platform sends times of coupons in milliseconds, in seconds, or as text by its own clocks. */
export function readCouponTime(value: Figure, timeZone = serverTimeZone): number | undefined {
  const number = Number(value ?? 0)
  if (!Number.isNaN(number)) return number > 0 ? number * (number < 1e12 ? 1000 : 1) : undefined
  const text = String(value).trim().replace(' ', 'T')
  const moment = Date.parse(/T[\d:.]+$/.test(text) ? text + timeZone : text)
  return Number.isNaN(moment) ? undefined : moment
}

/** `01/05 13:04`, by the phone's clock. */
export const shortTime = (time: number): string => getmonthday(time).slice(0, -3)

/** `01/05 13:04 - 01/31 23:59`, or the side that is known. */
export function validityText({ activeTime, limitTime }: { activeTime?: Figure; limitTime?: Figure }): string {
  const [from, until] = [readCouponTime(activeTime), readCouponTime(limitTime)]
  if (from && until) return `${shortTime(from)} - ${shortTime(until)}`
  if (until) return t('coupon.until', { time: shortTime(until) })
  return from ? t('coupon.from', { time: shortTime(from) }) : '--'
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
    [Math.floor(seconds / 86_400), t('coupon.unit.day')],
    [Math.floor(seconds / 3600) % 24, t('coupon.unit.hour')],
    [Math.floor(seconds / 60) % 60, t('coupon.unit.minute')],
    [seconds % 60, t('coupon.unit.second')],
  ]
  return parts.flatMap(([count, unit]) => (count ? `${count} ${unit}` : [])).join(' ')
}
